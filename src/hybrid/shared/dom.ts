/** An element that the page's markup is known to have. */
export const byId = <Kind extends HTMLElement = HTMLElement>(id: string) =>
  document.getElementById(id) as Kind

export const onTap = (id: string, step: () => unknown) => byId(id).addEventListener('click', step)
