import { ref } from 'vue'
import {
  answerOf,
  sdkOf,
  useLiveEvents,
  type Callbacks,
  type Practice,
  type Scalar,
} from '@/platform/live/liveSdk'
import { logger } from '@/util/logger'
import type { Tell } from '../useDialogs'

const log = logger('packages/course/views/live/practice')

/** The quiz that a teacher sets during the class. */
export function usePractice(tell: Tell) {
  const live = sdkOf('live')
  const show = ref(false)
  const practice = ref<Practice>()
  const chosen = ref<Scalar[]>([])
  let practiceId: Scalar = ''

  function announce(title: string, told: { practiceId: Scalar }, raw: unknown) {
    practiceId = told.practiceId
    tell(title, JSON.stringify(raw))
  }

  useLiveEvents({
    practice_publish(told, raw) {
      show.value = true
      chosen.value = []
      // The options of the quiz before would be sent for this one.
      if (told.practiceId != practice.value?.id) practice.value = undefined
      announce('发布随堂测', told, raw)
    },
    practice_stop: (told, raw) => announce('停止随堂测', told, raw),
    practice_close(told, raw) {
      show.value = false
      announce('关闭随堂测', told, raw)
    },
  })

  type Asked<Datas> = { practiceId: Scalar } & Callbacks<{ data: { datas: Datas } }>
  async function ask<Datas>(title: string, call: (asked: Asked<Datas>) => void) {
    try {
      const { data } = await answerOf<{ data: { datas: Datas } }>((callbacks) =>
        call({ practiceId, ...callbacks }),
      )
      tell(title, JSON.stringify(data.datas))
      return data.datas
    } catch (why) {
      log.warn(`${title} failed`, why)
    }
  }

  /** In the order in which they stand, not in which they were tapped. */
  const options = () =>
    (practice.value?.options ?? [])
      .map(({ id }) => id)
      .filter((id) => chosen.value.includes(id))
      .join(',')

  return {
    show,
    practice,
    chosen,
    async fetch() {
      const datas = await ask<{ practice: Practice }>('获取随堂测信息接口API', (asked) =>
        live.getPracticeInformation(asked),
      )
      if (!datas?.practice) return
      practice.value = datas.practice
      practiceId = datas.practice.id
    },
    submit: () =>
      ask('提交随堂测接口API', (asked) => live.submitPractice({ ...asked, options: options() })),
    statistics: () => ask('获取随堂测统计信息接口API', (asked) => live.getPracticeStatis(asked)),
    ranking: () => ask('获取排名数据接口API', (asked) => live.getPracticeRank(asked)),
  }
}
