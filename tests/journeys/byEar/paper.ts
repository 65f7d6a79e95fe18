/*
 * Switches a fresh paper to practice mode by ear and expects the second question to be announced
 * after 下一题.
 */
import { byEar } from '../../browser/byEar'
import { journey } from '../../browser/journey'
import { freshPaper } from '../../browser/steps/answering'

journey('A paper is answered by ear', async (help) => {
  const { open, signedIn } = help
  const { press, hear } = await byEar(help)
  await signedIn()
  await open(freshPaper)
  await press('button', '练习模式')
  await press('button', '下一题')
  await hear('第2题')
})
