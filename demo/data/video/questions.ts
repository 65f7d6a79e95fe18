import type { VideoQuestion } from '../../../src/domain/video/questions/videoQuestions'

/** A "*" marks the right options. */
const answers = (...options: string[]) =>
  JSON.stringify(
    options.map((option) => ({
      content: option.replace('*', ''),
      isright: Number(option.startsWith('*')),
    })),
  )

/**
 * The questions that the lesson asks in a task course. The learner may skip the first, and must
 * answer the second right.
 */
export const lessonQuestions: VideoQuestion[] = [
  {
    showtime: 30,
    backtime: 20,
    content: '学习一个新概念时，应当先看什么？',
    answers: answers('历年真题', '*概念的定义', '适用范围', '易错提醒'),
    isjump: 1,
    keepplay: 1,
    explaininfo: '先看定义，弄清它是什么；再看适用范围，弄清它用在哪里。',
  },
  {
    showtime: 75,
    backtime: 60,
    content: '下列哪些属于解答典型例题的步骤？',
    answers: answers('*审题', '*排除', '猜测', '*验证'),
    isjump: 0,
    keepplay: 0,
    explaininfo: '',
  },
]
