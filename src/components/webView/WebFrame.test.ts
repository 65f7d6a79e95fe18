/*
 * Mounts a `WebFrame` and sends three messages to the window. Only the one whose source and origin
 * both match the shown page may reach `onMessage`.
 */
import { createApp, h } from 'vue'
import { expect, test } from 'vitest'
import WebFrame from './WebFrame.vue'

test('Only the page that is shown can send messages', () => {
  const heard: unknown[] = []
  const address = {
    href: 'https://chat.example/a',
    origin: 'https://chat.example',
    keepsOrigin: true,
    needsBrowser: false,
  }
  // The box has to be in the document, because an iframe has no `contentWindow` outside it.
  const box = document.body.appendChild(document.createElement('div'))
  const view = () => h(WebFrame, { address, onMessage: (data: unknown) => heard.push(data) })
  createApp(view).mount(box)

  const source = box.querySelector('iframe')!.contentWindow
  // A constructed event lets the test choose source and origin, which `postMessage` would fill in
  // itself.
  const post = (message: MessageEventInit) =>
    window.dispatchEvent(new MessageEvent('message', message))
  post({ source, origin: 'https://other.example', data: 'the frame went elsewhere' })
  post({ source: window, origin: address.origin, data: 'another window' })
  post({ source, origin: address.origin, data: 'the page' })
  expect(heard).toEqual(['the page'])
})
