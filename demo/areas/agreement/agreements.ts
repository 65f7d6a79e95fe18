/*
 * Lets a member list waiting and signed study agreements, read their texts, sign one and apply to
 * study again. Every route runs inside `forMember` and searches only what `agreementsOf` gives for
 * that member's `userId`. An agreement counts as signed once it has a `treaty`: before that it is
 * found by its order number, afterwards also by its treaty's number. Signing hands the agreement
 * to `signAgreement`, while an application writes its fields into the existing treaty, where
 * `/getReSignInfo` reads them.
 */
import { Hono, type Context } from 'hono'
import { formOf, forMember, ok, refuse } from '../../answers'
import {
  agreementsOf,
  mayApply,
  orderOf,
  restudy,
  signAgreement,
  titleOf,
  xiaoman,
  type Agreement,
} from '../../data/agreement/agreements'
import { contractsOf } from '../../data/agreement/contracts'
import { agreementText } from '../../data/agreement/texts'
import type { Member } from '../../data/members'
import { now } from '../../dates'

const entryOf = (agreement: Agreement, { account, phonenumber }: Member) => ({
  title: titleOf(agreement),
  agreementEndTime: agreement.agreementEndTime,
  isReSign: Number(mayApply(agreement)),
  agreement: agreement.treaty ?? null,
  member: {
    userName: account,
    cardNumber: agreement.treaty?.cardNumber ?? xiaoman.cardNumber,
    phonenumber,
    province: null,
    city: null,
    area: null,
  },
  orderDetailVo: orderOf(agreement),
})

/**
 * Builds the handler for one state. The filter compares two booleans: an unsigned agreement gives
 * `!treaty` as true, which equals `state === 'waiting'` for the waiting list and differs from it
 * for the signed one.
 */
const lists = (state: 'waiting' | 'signed') =>
  forMember((context, member) =>
    ok(context, {
      agreementList: agreementsOf(member.userId)
        .filter(({ treaty }) => !treaty === (state === 'waiting'))
        .map((agreement) => entryOf(agreement, member)),
      contractList: contractsOf(member.userId, state),
    }),
  )

const textOf = (agreement: Agreement) => ({
  title: titleOf(agreement),
  detail: agreementText(agreement.productName),
})

/**
 * A missing `orderId` becomes NaN, which equals no number, so nothing is found.
 */
const ofOrder = (context: Context, { userId }: Member) =>
  agreementsOf(userId).find(({ orderId }) => orderId === Number(context.req.query('orderId')))

/**
 * An unsigned agreement gives undefined here, which never equals a number, so whatever is found
 * has a treaty.
 */
const ofTreaty = ({ userId }: Member, treatyId: unknown) =>
  agreementsOf(userId).find(({ treaty }) => treaty?.treatyId === Number(treatyId))

export default new Hono()
  .basePath('/api-pro/school/member/agreement')
  .get('/getUnSignAgreementInfo', lists('waiting'))
  .get('/getAgreementInfo', lists('signed'))
  .get(
    '/getAgreementById',
    forMember((context, member) => {
      const found = ofOrder(context, member)
      // An unknown order is not refused: the answer is a success without an agreement.
      return ok(context, found && { agreement: textOf(found), order: orderOf(found) })
    }),
  )
  .get(
    '/selectAgreement',
    forMember((context, member) => {
      const found = ofTreaty(member, context.req.query('treatyId'))
      return ok(context, found && { agreement: textOf(found) })
    }),
  )
  .get(
    '/signAgreement',
    forMember((context, member) => {
      const found = ofOrder(context, member)
      const { name, cardNumber, phonenumber, treatyType } = context.req.query()
      // This check comes first because the next two read `found`. An agreement that is already
      // signed is reported as such even when its end time has passed.
      if (!found) return refuse(context, 500, '该订单没有学习协议')
      if (found.treaty) return refuse(context, 500, '协议已签署，请勿重复签署')
      if (found.agreementEndTime < now()) return refuse(context, 500, '协议已失效')
      // Query values are text, so the type is compared with '1' here and stored as the number 1
      // below.
      if (!name || !cardNumber || !phonenumber || treatyType !== '1')
        return refuse(context, 400, '签署信息不完整')
      const treaty = signAgreement(found, {
        treatyType: 1,
        name,
        cardNumber,
        phonenumber,
        createTime: now(),
      })
      return ok(context, { ...treaty, orderId: found.orderId })
    }),
  )
  .post(
    '/reSignAgreement',
    forMember(async (context, member) => {
      const { treatyId, orderId, examArea, certificate, phonenumber } = await formOf(context)
      const found = ofTreaty(member, treatyId)
      // Both numbers must point to the same agreement. The check on `treaty` also lets the lines
      // below write to it.
      if (!found?.treaty || found.orderId !== Number(orderId))
        return refuse(context, 500, '协议不存在')
      if (!mayApply(found)) return refuse(context, 500, '该协议不能再申请重学')
      if (!examArea || !certificate) return refuse(context, 400, '缺少考试地区或报考证明')
      // Changes the treaty in place, so its number and signing data stay as they were.
      Object.assign(found.treaty, {
        status: restudy.underReview,
        examArea,
        certificate,
        applyTime: now(),
      })
      // An empty phone number keeps the one given at signing.
      found.treaty.phonenumber = phonenumber || found.treaty.phonenumber
      return ok(context)
    }),
  )
  .get(
    '/getReSignInfo',
    forMember((context, member) => {
      const found = ofTreaty(member, context.req.query('treatyId'))
      // A treaty without a status has no application to show, so the answer is a success without
      // data.
      if (!found?.treaty?.status) return ok(context)
      return ok(context, { agreement: { title: titleOf(found) }, memberAgreement: found.treaty })
    }),
  )
