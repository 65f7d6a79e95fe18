/*
 * Checks that the phone's plugin is preferred to the browser's clipboard.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { readClipboard, writeClipboard } from './clipboard'

// The plugins hang on `window`, so they would otherwise reach later tests.
afterEach(() => delete window.phonePlugins)

test("At a start, before any tap, the phone's shell reads and empties the clipboard", async () => {
  // Both browser calls reject, so the text can only come from the plugin.
  const refuse = () => Promise.reject(new DOMException('', 'NotAllowedError'))
  vi.stubGlobal('navigator', { clipboard: { readText: refuse, writeText: refuse } })
  let held = '{"orgDeptId":"412"}'
  const write = async (text: string) => void (held = text)
  window.phonePlugins = { clipboard: { read: async () => held, write } }
  expect(await readClipboard()).toBe('{"orgDeptId":"412"}')
  await writeClipboard('')
  expect(held).toBe('')
})
