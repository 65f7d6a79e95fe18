/*
 * Answers the page's calls about a practice question with one fixed question and a small invented
 * class. The learner's submission is kept between calls, so that the statistics requested
 * afterwards include it.
 */
import type { Scalar } from '../../../src/platform/live/liveSdk'
import { answering } from './orders'

const options = [...'ABCD'].map((id) => ({ id, index: id }))
const right = 'B'
/** The answers of the other learners in the class. */
const ofOthers = [...'BBABCBBD']
let submitted: string[] = []

const datas = (content: object) => ({ data: { datas: content } })
/**
 * Before a submission, B counts 5 and the others 1 each. Submitting `B` makes it 6.
 */
const timesChosen = (id: string) => [...ofOthers, ...submitted].filter((one) => one === id).length

export const practiceCalls = {
  getPracticeInformation: answering(
    'getPracticeInformation',
    ({ practiceId }: { practiceId: Scalar }) =>
      datas({ practice: { id: practiceId, type: 1, options } }),
  ),
  submitPractice: answering('submitPractice', (asked: { options: string }) => {
    // Replaces the earlier submission, so answering twice does not count twice. `A,B` adds one to
    // both A and B, but is wrong, because the whole text must equal `right`.
    submitted = asked.options.split(',')
    return datas({ answerResult: Number(asked.options === right) })
  }),
  getPracticeStatis: answering('getPracticeStatis', () =>
    datas({ options: options.map(({ id, index }) => ({ index, count: timesChosen(id) })) }),
  ),
  getPracticeRank: answering('getPracticeRank', () =>
    datas({ ranking: ['江岚', '陈一帆', '木棉'].map((viewerName) => ({ viewerName })) }),
  ),
}
