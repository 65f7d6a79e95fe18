import { expect, test } from 'vitest'
import { decryptAes, decryptDes, encryptAes, encryptDes } from './cipher'

// The encrypted texts were made with another tool, as the services make theirs.
test.each([
  ['AES', encryptAes, decryptAes, '8052730619402857', '["one","two"]', 'vkSDYnojA4Prykoy2bQ/Vw=='],
  ['DES', encryptDes, decryptDes, 'qelun', 'https://b.example', 'WyPcSOsFjKgaqtriViP8KZpmL+8wWurU'],
])('%s is read and written as the services do', (_name, encrypt, decrypt, key, plain, secret) => {
  expect(encrypt(plain, key)).toBe(secret)
  expect(decrypt(secret, key)).toBe(plain)
})
