import { computed, reactive, ref } from 'vue'
import { usePoster } from '@/domain/poster/usePoster'
import { oneAtATime } from '@/util/oneAtATime'

/** The poster of the slide that shows. One is drawn at a time; slides that were passed get none. */
export function useSlidePoster(draw: (slide: number) => Promise<File>) {
  const poster = usePoster()
  const { isBusy, alone } = oneAtATime()
  const swiperIndex = ref(0)
  /** The slide that the poster belongs to. */
  const drawnFor = ref<number>()
  const isReady = computed(() => drawnFor.value === swiperIndex.value)

  /** Rejects when the poster of the slide that shows cannot be drawn. */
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

  return reactive({ swiperIndex, isBusy, isReady, show, forget, addressOf, save: poster.save })
}
