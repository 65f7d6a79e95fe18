const isHtml = /<\/[a-z]|<(br|hr|img)[\s/>]|<[a-z][\w-]*\s+[\w:-]+\s*=\s*["']/i
/**
 * After a tag's name comes ">", or attributes with Latin names. So the "<" in "a<b 且 b>c<br>" and
 * in "i<n <br>" begins none.
 */
const beginsNoTag = /<(?=[a-z])(?![a-z][\w:-]*(>|[\s/](?!\s*[\u0100-\uffff])[^<>"']*[>"']))/gi

/**
 * Many texts are plain, because they were imported from a list. There "a<b" begins no element, and
 * line breaks and indents count. Some services send a text like "28" as a number.
 */
export const asHtml = (text: string) =>
  isHtml.test(text)
    ? text.replace(beginsNoTag, '&lt;')
    : String(text)
        .trim()
        .replaceAll('<', '&lt;')
        .replaceAll('\t', '    ')
        .replace(/\r?\n/g, '<br>')
        .replace(/ (?= )/g, '&nbsp;')
