import { expect, test } from 'vitest'
import { lastPressed } from '../screen/focus'
import { pickFiles } from './media'

test('The picker has its field in the document until it answers, and nobody has pressed it', async () => {
  const button = document.body.appendChild(document.createElement('button'))
  button.click()
  const picking = pickFiles({ accept: 'image/*' })

  const field = document.querySelector<HTMLInputElement>('input[type=file]')!
  expect(lastPressed()).toBe(button)
  const photo = new File(['photo'], 'photo.jpg')
  Object.defineProperty(field, 'files', { value: [photo] })
  field.dispatchEvent(new Event('change'))
  expect(await picking).toEqual([photo])
  expect(field.isConnected).toBe(false)
})
