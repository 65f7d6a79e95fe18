import { mixedColours } from './mixedColours.ts'
import { olderStyles } from './olderStyles.ts'
import { layoutUnit } from './rpx.ts'

/** The steps that every style sheet goes through, the app's and those of the shipped pages. */
export const styleSteps = () => ({
  postcss: { plugins: [mixedColours(), olderStyles(), layoutUnit()] },
})
