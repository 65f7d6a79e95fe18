/*
 * Signs a visitor up by SMS code, then replaces the form with the offer of the app.
 */
import { byId, swap } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { followWidth } from '@/hybrid/shared/rem'
import { offerApp } from './downloadButton'
import { orgDeptId } from './school'
import { signIn } from './signIn'
import { smsForm } from './smsForm'

followWidth()

smsForm(async (entered) => {
  // The inviter's id wins if the query has both.
  const ownerUserId = queryValue('inviteeId') || queryValue('userId')
  if (!(await signIn(entered, { ownerUserId, failure: '注册失败，请稍后再试！' }))) return
  swap('sign-up', 'get-app')
  scrollTo(0, 0)
})

offerApp({
  show({ schoolMinappUrl }) {
    if (schoolMinappUrl) byId<HTMLImageElement>('mini-program').src = schoolMinappUrl
  },
  // The download page shows its browser tip at once because of `iswx=1`.
  inWeChat: () => location.assign(`download.html?orgDeptId=${orgDeptId}&iswx=1`),
})
