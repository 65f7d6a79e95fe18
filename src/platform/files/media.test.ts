/*
 * Checks the hidden field behind pickFiles and pickImages: it stays in the document until it
 * reports a change, its click from code does not count as a press, and the types it accepts depend
 * on the user agent.
 */
import { expect, test, vi } from 'vitest'
import { lastPressed } from '../screen/focus'
import { pickFiles, pickImages } from './media'

test('The picker has its field in the document until it answers, and nobody has pressed it', async () => {
  const button = document.body.appendChild(document.createElement('button'))
  button.click()
  const picking = pickFiles({ accept: 'image/*' })

  const field = document.querySelector<HTMLInputElement>('input[type=file]')!
  expect(lastPressed()).toBe(button)
  const photo = new File(['photo'], 'photo.jpg')
  // A real field takes only a FileList, so an own property covers it with a plain array.
  Object.defineProperty(field, 'files', { value: [photo] })
  field.dispatchEvent(new Event('change'))
  expect(await picking).toEqual([photo])
  expect(field.isConnected).toBe(false)
})

test.each([
  ['(Linux; Android 10; K) Chrome/131.0.0.0 Mobile', 'image/*,android/camera'],
  ['(iPhone; CPU iPhone OS 17_5 like Mac OS X)', 'image/*'],
])('%s offers a camera for %s', (agent, accept) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  // No event answers this picker, so its field stays in the body, and the query below has to take
  // the last one.
  void pickImages(1)
  expect(document.querySelector<HTMLInputElement>('body > input:last-child')!.accept).toBe(accept)
})
