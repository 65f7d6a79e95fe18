/*
 * Answers two paths with what the logged-in member still has to sign. Both take their contracts
 * from `waitingContracts`, so the two answers list the same ones.
 */
import { Hono } from 'hono'
import { forMember, ok } from '../../answers'
import { ofMember, waitingAgreements, waitingContracts } from '../../data/agreement/waiting'

export default new Hono()
  .get(
    '/api-pro/school/member/agreement/getUnSignAgreementInfo',
    forMember((context, { userId }) =>
      ok(context, {
        agreementList: ofMember(waitingAgreements, userId),
        contractList: ofMember(waitingContracts, userId),
      }),
    ),
  )
  .get(
    '/api-pro/school/member/getSignContract',
    forMember((context, { userId }) => ok(context, ofMember(waitingContracts, userId))),
  )
