/*
 * Checks that quick swiping skips the slides in between, whether the first drawing succeeds or
 * fails. The drawings end only when the test says so, which makes the order of events fixed.
 */
import { expect, test, vi } from 'vitest'
import { until } from '@tests/unit/until'
import { effectScope } from 'vue'
import { useSlidePoster } from './useSlidePoster'

function carousel() {
  // The stub uses the file's name as its address, so the test can read which poster is shown.
  vi.stubGlobal('URL', { createObjectURL: ({ name }: File) => name, revokeObjectURL() {} })
  const drawings: { slide: number; end: () => void; fail: (cause: string) => void }[] = []
  const draw = (slide: number) =>
    new Promise<File>((resolve, fail) =>
      drawings.push({ slide, end: () => resolve(new File([], `poster ${slide}`)), fail }),
    )
  // The scope stands in for a component, so reactive effects made inside have an owner.
  return { drawings, slides: effectScope().run(() => useSlidePoster(draw))! }
}

test.each(['end', 'fail'] as const)(
  'After quick swiping only the slide on show is drawn, once the first drawing has ended (%s)',
  async (outcome) => {
    const { drawings, slides } = carousel()
    const work = Promise.all([slides.show(0), slides.show(1), slides.show(2)])
    expect(drawings).toHaveLength(1)
    // Slide 0 is no longer current, so even its failure must not reject `show`; the loop goes on
    // to slide 2 and never draws slide 1.
    drawings[0]![outcome]('无法获取图片信息')
    await until(() => expect(drawings.map(({ slide }) => slide)).toEqual([0, 2]))
    expect(slides.isReady).toBe(false)

    drawings[1]!.end()
    await work
    expect([0, 1, 2].map(slides.addressOf)).toEqual(['', '', 'poster 2'])
    expect(slides.isReady).toBe(true)
  },
)
