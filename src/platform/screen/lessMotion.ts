/** Whether the learner has asked the phone to keep things still. */
export const wantsLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches
