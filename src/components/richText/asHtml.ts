const isHtml = /<\/[a-z]|<(br|hr|img)[\s/>]|<[a-z][\w-]*\s+[\w:-]+\s*=\s*["']/i
const beginsNoTag = /<(?=[a-z])(?![a-z][\w:-]*[\s/>])/gi

/**
 * Many texts are plain, because they were imported from a list. There "a<b" begins no element, and
 * line breaks and indents count.
 */
export const asHtml = (text: string) =>
  isHtml.test(text)
    ? text.replace(beginsNoTag, '&lt;')
    : text
        .trim()
        .replaceAll('<', '&lt;')
        .replace(/\r?\n/g, '<br>')
        .replace(/ (?= )/g, '&nbsp;')
