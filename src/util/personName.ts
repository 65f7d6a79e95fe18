import { visibleText } from './plainText'

/** A Chinese character. Rare ones take two code units or lie in the private use area. */
const character = '([々〇㐀-鿿\\uD840-\\uFAFF])'
const dotWithin = new RegExp(`${character} ?[·•‧∙・･●⋅˙.] ?(?=${character})`, 'g')
const blankWithin = new RegExp(`${character} (?=${character})`, 'g')

/**
 * Writes a name as official papers do: 张三 without a blank, 阿依古丽·买买提 with this dot, and John Smith
 * with one blank.
 */
export const nameText = (typed: string) =>
  visibleText(typed)
    .replace(/\s+/g, ' ')
    .trim()
    .replace(dotWithin, '$1·')
    .replace(blankWithin, '$1')

/** Whether this can be a full name, in any script. It needs what `nameText` returns. */
export const isWholeName = (name: string) => /^[\p{L}\p{M}\p{Co}\w ·.'’-]{2,}$/u.test(name)
