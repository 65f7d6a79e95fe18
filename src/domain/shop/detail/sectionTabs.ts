import { ref } from 'vue'
import { wantsLessMotion } from '@/platform/screen/lessMotion'
import { onPageReady, onPageScroll, usePage } from '@/platform/pages'

/** The distance between the head and the card that a tab leads to, in points. */
const gap = 12

/**
 * Links tabs to the elements of the page whose `data-section` is their title. It measures them only
 * when needed, so it does not matter if pictures or sections load late.
 */
export function useSectionTabs(headBottom: () => number) {
  const page = usePage()
  const active = ref('')
  const sections = () => [...page.scroller!.querySelectorAll<HTMLElement>('[data-section]')]
  const below = (section: HTMLElement) => section.getBoundingClientRect().top - headBottom() - gap

  /**
   * A tapped tab stays marked until the learner scrolls, because a short section never reaches the
   * head.
   */
  let isLocked = false
  onPageReady(() => {
    for (const event of ['pointerdown', 'wheel', 'keydown'])
      page.scroller!.addEventListener(event, () => (isLocked = false), { passive: true })
  })
  onPageScroll(() => {
    if (isLocked) return
    active.value = sections().findLast((section) => below(section) <= 1)?.dataset.section ?? ''
  })

  function jumpTo(title: string) {
    const section = sections().find(({ dataset }) => dataset.section === title)
    if (!section) return
    active.value = title
    isLocked = true
    const behavior = wantsLessMotion() ? 'instant' : 'smooth'
    page.scroller!.scrollBy({ top: below(section), behavior })
  }

  return { active, jumpTo }
}
