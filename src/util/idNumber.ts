import { unspaced } from './plainText'

/** An identity number as it is printed on the card, with a capital X at its end. */
export const idNumberText = (typed: string) => unspaced(typed).toUpperCase()
