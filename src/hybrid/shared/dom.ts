/** Only for elements that the page's markup always contains. */
export const byId = <Kind extends HTMLElement = HTMLElement>(id: string) =>
  document.getElementById(id) as Kind

export const onTap = (id: string, step: () => unknown) => byId(id).addEventListener('click', step)

export const all = <Kind extends HTMLElement = HTMLElement>(selector: string) =>
  Array.from(document.querySelectorAll<Kind>(selector))

/** Writes each value as text into the elements that have its name as `data-slot`. */
export function fillSlots(values: Record<string, string>) {
  for (const [name, value] of Object.entries(values))
    for (const slot of all(`[data-slot="${name}"]`)) slot.textContent = value
}

export const valueOf = (id: string) => byId<HTMLInputElement>(id).value

/** Hides one element and shows another instead. */
export function swap(hiddenId: string, shownId: string) {
  byId(hiddenId).hidden = true
  byId(shownId).hidden = false
}

/** Tells `untilScript.html` that the form works from now on. */
export const takeOver = (formId: string) => void (byId(formId).dataset.ready = '')

/** Disables the form's button while the step runs, so that nothing is sent twice. */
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

/** Creates an element. Texts among its children are never read as markup. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
  ...children: (Node | string)[]
) {
  const made = Object.assign(document.createElement(tag), properties)
  made.append(...children)
  return made
}
