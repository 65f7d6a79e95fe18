/*
 * Shapes group buys for the client: the activity, the people in a group and the state of that
 * group for one member. Open places, membership and the member's order are worked out anew on each
 * call, so the result is a snapshot.
 */
import type { CombinationPink, PinkRecord } from '../../../../src/domain/promotion/groupBuy/calls'
import type { Member } from '../../members'
import { activityWithId, mostPerOrder, type Activity } from '../activities'
import { belongsTo, openPlaces, orderIn, type Group } from './groups'
import { offeredOptions, offerRow } from './offerViews'

export const combinationRow = (activity: Activity) => ({
  ...offerRow(activity),
  people: activity.people,
  stock: activity.quota,
})

/** The leader's record has the same id as the group. */
export const pinkRecords = (group: Group) =>
  group.people.map(({ avatar, nickname }, place): PinkRecord => ({
    id: group.id + place * 1000,
    avatar,
    nickname,
    count: openPlaces(group),
    stopTime: group.stopTime,
  }))

export function combinationPink(group: Group, member: Member): CombinationPink {
  const activity = activityWithId(group.activityId)
  const { productAttr, productValue } = offeredOptions(activity)
  // The leader's record is split from the rest. Group 2 with three people gives pinkT the id 2,
  // and pinkAll the ids 1002 and 2002.
  const [pinkT, ...pinkAll] = pinkRecords(group)
  const count = openPlaces(group)
  // A failed group has pinkBool -1 whatever its count. One whose time is up with places left still
  // has 0 until it is marked as failed.
  return {
    storeCombination: {
      ...combinationRow(activity),
      onceNum: mostPerOrder(activity),
      totalNum: mostPerOrder(activity),
      productAttr: productAttr.map((one) => ({ ...one, attrValues: one.attrValues.split(',') })),
      productValue,
    },
    pinkT: pinkT!,
    pinkAll,
    count,
    pinkBool: group.hasFailed ? -1 : count ? 0 : 1,
    userBool: Number(belongsTo(group, member)),
    isOk: Number(!count),
    currentPinkOrder: orderIn(group, member)?.orderNo ?? null,
    userInfo: { nickname: member.nickname },
  }
}
