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
