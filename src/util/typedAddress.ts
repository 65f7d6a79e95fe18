import { withoutHidden } from './plainText'

/**
 * The web address that somebody has typed or pasted, perhaps with blanks around it, without
 * "https:", or with the signs of a Chinese keyboard. Paths of the app and of uploaded files stay as
 * they are.
 */
export const typedAddress = (text: string) =>
  withoutHidden(text)
    .trim()
    .replace(/^(https?)[:：][/／]{2}/i, '$1://')
    .replace(/^(\/\/|(?=www\.))/i, 'https://')

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address)
