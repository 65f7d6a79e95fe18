import { computed, reactive, ref } from 'vue'
import { usePoster } from '@/domain/poster/usePoster'
import { oneAtATime } from '@/util/oneAtATime'

/**
 * The poster of the current slide. Draws one at a time, and none for slides that the learner has
 * passed.
 */
export function useSlidePoster(draw: (slide: number) => Promise<File>) {
  const poster = usePoster()
  const { isBusy, alone } = oneAtATime()
  const swiperIndex = ref(0)
  /** The slide that the poster belongs to. */
  const drawnFor = ref<number>()
  const isReady = computed(() => drawnFor.value === swiperIndex.value)

  /** Rejects if the poster of the current slide cannot be drawn. */
  const catchUp = alone(async () => {
    while (!isReady.value) {
      const slide = swiperIndex.value
      try {
        await poster.take(draw(slide))
        drawnFor.value = slide
      } catch (cause) {
        if (slide === swiperIndex.value) throw cause
      }
    }
  })

  function show(slide: number) {
    swiperIndex.value = slide
    return catchUp()
  }
  const forget = () => (drawnFor.value = undefined)
  const addressOf = (slide: number) => (slide === drawnFor.value ? poster.address : '')

  return reactive({
    swiperIndex,
    isBusy,
    isReady,
    show,
    forget,
    addressOf,
    save: poster.saveAndTell,
  })
}
