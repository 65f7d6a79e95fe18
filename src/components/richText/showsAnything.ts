/** Whether a text has words or media. An editor leaves "<p><br></p>" of a text that was deleted. */
export const showsAnything = (html?: string | null) =>
  /<(img|video|audio)\b/i.test(html ?? '') ||
  /\S/.test(String(html ?? '').replace(/<[^>]*>|&nbsp;/g, ''))
