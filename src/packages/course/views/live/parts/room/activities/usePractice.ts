import { ref } from 'vue'
import {
  answerInTime,
  sdkOf,
  useLiveEvents,
  type Callbacks,
  type Practice,
  type Scalar,
} from '@/platform/live/liveSdk'
import { logger } from '@/util/logger'
import { oneAtATime } from '@/util/oneAtATime'
import type { Tell } from '../useDialogs'
import { rankingText, resultText, statisticsText } from './practiceTexts'

const log = logger('packages/course/views/live/parts/room/activities/usePractice')

/** A quiz that the teacher sets during the class. */
export function usePractice(tell: Tell) {
  const live = sdkOf('live')
  const show = ref(false)
  const practice = ref<Practice>()
  const chosen = ref<Scalar[]>([])
  /** The teacher accepts no more answers. */
  const isOver = ref(false)
  let practiceId: Scalar = ''

  function announce(told: { practiceId: Scalar }, title: string, content: string) {
    practiceId = told.practiceId
    tell('quiz', { title, content })
  }

  /** A teacher may publish a quiz before ending the one before it. */
  const replaced = new Set<string>()
  const isReplaced = (id: Scalar) => replaced.has(String(id))

  useLiveEvents({
    practice_publish(told) {
      replaced.add(String(practiceId))
      replaced.delete(String(told.practiceId))
      show.value = true
      isOver.value = false
      chosen.value = []
      // Drop the previous quiz, or its options would be sent for this one.
      if (told.practiceId != practice.value?.id) practice.value = undefined
      announce(told, '发布随堂测', '老师发布了随堂测，请及时作答')
    },
    practice_stop(told) {
      if (isReplaced(told.practiceId)) return
      isOver.value = true
      announce(told, '停止随堂测', '本次随堂测已停止作答')
    },
    practice_close(told) {
      if (isReplaced(told.practiceId)) return
      show.value = false
      isOver.value = true
      announce(told, '关闭随堂测', '本次随堂测已关闭')
    },
  })

  type Asked<Datas> = { practiceId: Scalar } & Callbacks<{ data: { datas: Datas } }>
  /** Shows the text that `take` makes of the answer, or an error if none comes. */
  async function ask<Datas>(
    deed: string,
    call: (asked: Asked<Datas>) => void,
    take: (datas?: Datas) => string,
    reason = () => `${deed}失败，请重试`,
  ) {
    try {
      const answer = await answerInTime<{ data?: { datas: Datas } } | undefined>((callbacks) =>
        call({ practiceId, ...callbacks }),
      )
      tell('answer', { title: `${deed}接口API`, content: take(answer?.data?.datas) })
    } catch (why) {
      log.warn(`${deed} failed`, why)
      tell('answer', { title: '提示', content: reason() })
    }
  }

  function takePractice(datas?: { practice: Practice }) {
    if (!datas?.practice) return '暂无随堂测'
    if (isReplaced(datas.practice.id)) throw new Error('Another quiz was published meanwhile')
    practice.value = datas.practice
    practiceId = datas.practice.id
    return '已获取题目，请选择答案后提交'
  }

  /** The chosen options in the order of the quiz, not of the taps. */
  const options = () =>
    (practice.value?.options ?? [])
      .map(({ id }) => id)
      .filter((id) => chosen.value.includes(id))
      .join(',')

  const fetch = () =>
    ask('获取随堂测信息', (asked) => live.getPracticeInformation(asked), takePractice)
  const handIn = () =>
    ask(
      '提交随堂测',
      (asked) => live.submitPractice({ ...asked, options: options() }),
      resultText,
      () => (isOver.value ? '本次随堂测已停止作答，答案未能提交' : '提交随堂测失败，请重试'),
    )
  const { isBusy, alone } = oneAtATime()

  return {
    show,
    practice,
    chosen,
    isOver,
    isBusy,
    fetch,
    /** A viewer who has not seen the options yet gets those first. */
    submit: alone(() => (practice.value ? handIn() : fetch())),
    statistics: () =>
      ask('获取随堂测统计信息', (asked) => live.getPracticeStatis(asked), statisticsText),
    ranking: () => ask('获取排名数据', (asked) => live.getPracticeRank(asked), rankingText),
  }
}
