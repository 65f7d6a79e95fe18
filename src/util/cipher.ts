import { AES, DES, ECB, Pkcs7, Utf8 } from 'crypto-es'

/** DES needs eight bytes, so a shorter key is padded with zeros. */
const desKey = (key: string) => Utf8.parse(key.padEnd(8, '\0'))
const plainDes = { mode: ECB, padding: Pkcs7 }

export const encryptDes = (text: string, key: string) =>
  DES.encrypt(text, desKey(key), plainDes).toString()

/** Returns an empty text if the input was not encrypted with this key. */
export const decryptDes = (text: string, key: string) =>
  DES.decrypt(text, desKey(key), plainDes).toString(Utf8)

/** AES in CBC mode, as Base64. The key is also the initialisation vector. */
export const encryptAes = (text: string, key: string) =>
  AES.encrypt(text, Utf8.parse(key), { iv: Utf8.parse(key) }).toString()

export const decryptAes = (text: string, key: string) =>
  AES.decrypt(text, Utf8.parse(key), { iv: Utf8.parse(key) }).toString(Utf8)
