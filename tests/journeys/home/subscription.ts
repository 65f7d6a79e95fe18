/*
 * A learner picks a province and subscribes twice to the same notice. The school refuses the first
 * attempt, so no consent may be asked for; the second succeeds and moves the notice to the
 * subscribed ones.
 */
import { journey } from '../../browser/journey'

const subscription = '/packages/home/pages/subscription/subscription'

journey('Only a notice that was subscribed to asks for consent', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  const subscribe = page.getByRole('button', { name: '立即订阅' }).first()
  await signedIn()
  await open(subscription)
  await tap('请选择')
  await tap('广东')
  await at(subscription)
  await see('消防设施操作员报名开始提醒')

  const path = '/api-pro/school/member/subscribe/add'
  // One refusal only, so that the second tap gets the usual answer.
  await school.order({ path, body: { code: 500, msg: '该消息暂停订阅' }, times: 1 })
  await tap(subscribe)
  await see('该消息暂停订阅')
  await gone('演示：订阅消息')

  await tap(subscribe)
  await tap('同意')
  await see('订阅成功')
  await gone('消防设施操作员报名开始提醒')
  await tap('已订阅消息')
  await see('消防设施操作员报名开始提醒')
})
