/*
 * Runs the points lottery: whether it is open, the page with prizes and winners, drawing, and
 * claiming a prize. Chances, draws and claims are handled by the draws module, while this code
 * decides whether the lottery runs for the visitor's school and shapes the records. A draw hands
 * back its record's id beside the prize.
 */
import type { Context } from 'hono'
import { forMember, ok, parametersOf } from '../../answers'
import { picture } from '../../data/pictures'
import { isQuietSchool } from '../../data/shop/activities'
import {
  chancesOf,
  claim,
  draw,
  drawsOfDay,
  pointsOfDraw,
  wins,
  type Draw,
} from '../../data/shop/lottery/draws'
import { prizes } from '../../data/shop/lottery/prizes'
import { hasPointsAndPickup } from '../../data/shop/payments'
import { turnDown } from '../../data/shop/turnDown'
import { shopArea, visitorOf } from '../../shopAnswers'

const storeLottery = {
  id: 91,
  image: picture('lottery', {}),
  prize: prizes.map(({ id, name, image }) => ({ id, name, image })),
  content: [
    `每次抽奖消耗${pointsOfDraw}积分，每天最多可抽${drawsOfDay}次。`,
    '积分、余额、优惠券和课程在中奖后立即到账。',
    '实物奖品请填写收货信息，寄出后可在“我的奖品”中查看物流。',
  ]
    .map((rule, place) => `<p>${place + 1}. ${rule}</p>`)
    .join(''),
  isContent: 1,
  isAllRecord: 1,
  isPersonalRecord: 1,
}

/**
 * Both conditions must hold: the school is not a quiet one, and it has points and pickup turned
 * on.
 */
function runsIn(context: Context) {
  const { orgId } = visitorOf(context)
  return !isQuietSchool(orgId) && hasPointsAndPickup(orgId)
}
/**
 * The type is compared as text, so only '1' opens the lottery. startLottery calls runsIn directly,
 * since it recognises the lottery by its id instead.
 */
const isOpen = (context: Context) => context.req.query('type') === '1' && runsIn(context)

const shownWin = ({ id, person, prize, addTime }: Draw) => ({
  id,
  nickname: person.nickname,
  name: prize.name,
  type: prize.type,
  relevanceCourseId: prize.relevanceCourseId,
  addTime,
})
/**
 * Delivery text appears only once sentAt has been reached; an unset or future time gives an empty
 * text. Record 12 is shown as 7730122027.
 */
const shownOwnWin = (win: Draw) => ({
  ...shownWin(win),
  deliverInfo: win.sentAt && win.sentAt <= Date.now() ? `快递已寄出，单号 7730${win.id}2027` : '',
})

export default shopArea({
  getIsLottery: (context) => ok(context, Number(isOpen(context))),

  getLotteryTypeData: forMember((context, member) => {
    if (!isOpen(context)) turnDown('抽奖活动未开启')
    // The public list stops at 20 wins, while the member's own has no limit. Own wins are found by
    // object identity, not by user id.
    return ok(context, {
      storeLottery,
      lotteryNum: chancesOf(member),
      allRecord: wins().slice(0, 20).map(shownWin),
      userRecord: wins()
        .filter(({ person }) => person === member)
        .map(shownOwnWin),
    })
  }),

  startLottery: forMember(async (context, member) => {
    const { id } = await parametersOf(context)
    if (Number(id) !== storeLottery.id || !runsIn(context)) turnDown('抽奖活动未开启')
    // The record's id is renamed so that it does not replace the prize's own id in the reply.
    const { id: recordId, prize } = draw(member)
    return ok(context, { ...prize, recordId })
  }),

  receiveLottery: forMember(async (context, member) => {
    const { id, receiveInfo = '' } = await parametersOf(context)
    // Name, digits-only phone and address must come in this order, beginning with a space. The
    // default '' does not match, so missing details are refused before the claim.
    if (!/^ 姓名:.+ 电话:\d+ 地址:.+$/.test(receiveInfo)) turnDown('收货信息不完整')
    claim(member, Number(id))
    return ok(context)
  }),
})
