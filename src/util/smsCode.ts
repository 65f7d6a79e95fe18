import { unspaced, visibleText } from './plainText'

const codeLength = 6

/** The code in what was typed or pasted, which may be a whole text message. */
export function smsCodeIn(text: string) {
  const numbers = visibleText(text).match(/\d+/g) ?? []
  const code = numbers.find(({ length }) => length === codeLength)
  return code ?? unspaced(text).slice(0, codeLength)
}
