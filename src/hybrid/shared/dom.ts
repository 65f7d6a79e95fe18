/** An element that the page's markup is known to have. */
export const byId = <Kind extends HTMLElement = HTMLElement>(id: string) =>
  document.getElementById(id) as Kind

export const onTap = (id: string, step: () => unknown) => byId(id).addEventListener('click', step)

export const all = <Kind extends HTMLElement = HTMLElement>(selector: string) =>
  Array.from(document.querySelectorAll<Kind>(selector))

/** Writes each value, as text, wherever the markup says `data-slot` with its name. */
export function fillSlots(values: Record<string, string>) {
  for (const [name, value] of Object.entries(values))
    for (const slot of all(`[data-slot="${name}"]`)) slot.textContent = value
}

export const valueOf = (id: string) => byId<HTMLInputElement>(id).value

/** Shows one element in the place of another. */
export function swap(hiddenId: string, shownId: string) {
  byId(hiddenId).hidden = true
  byId(shownId).hidden = false
}

/** The form's button is locked while the step runs, so that nothing goes out twice. */
export function onSubmit(id: string, step: () => unknown) {
  const button = byId(id).querySelector<HTMLButtonElement>('[type=submit]')!
  byId(id).addEventListener('submit', async (event) => {
    event.preventDefault()
    button.disabled = true
    try {
      await step()
    } finally {
      button.disabled = false
    }
  })
}

/** A new element. Texts among its children are never read as markup. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
  ...children: (Node | string)[]
) {
  const made = Object.assign(document.createElement(tag), properties)
  made.append(...children)
  return made
}
