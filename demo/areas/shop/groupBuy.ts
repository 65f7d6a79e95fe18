/*
 * Serves group buying, where several people join to buy one offer. The public part gives the
 * header, the lists and an offer's detail; the member part shows one group and lets the member
 * withdraw from it. Offers come from the request context and groups from allGroups or groupWithId,
 * and the two are tied together by a group's activityId.
 */
import { forMember, ok, parametersOf } from '../../answers'
import { picture } from '../../data/pictures'
import { mostPerOrder } from '../../data/shop/activities'
import { allGroups, groupWithId, isOpen, withdraw } from '../../data/shop/offers/groups'
import { combinationPink, combinationRow, pinkRecords } from '../../data/shop/offers/groupViews'
import { offerDetail, soldOf } from '../../data/shop/offers/offerViews'
import { strangers } from '../../data/shop/offers/people'
import { turnDown } from '../../data/shop/turnDown'
import { listed, offersFor, offerWithId, shopArea, visitorOf } from '../../shopAnswers'

const banner = (id: number, title: string, text: string) => ({
  image: picture('banner', { title, text }),
  value: `/packages/shop/pages/activity/goods_combination_details/index?id=${id}`,
})

/**
 * Built anew for each call. The ids in the banners end up in the links to the detail page, so they
 * should match existing group offers.
 */
const header = () => ({
  bannerList: [
    banner(7201, '消防全程通关班\n三人成团更划算', '叫上同事一起学'),
    banner(7202, '健康管理师拼团', '零基础直达班，五人成团'),
  ],
  avatarList: strangers(8).map(({ avatar }) => avatar),
  totalPeople: 126,
})

export default shopArea({
  // Without group offers the reply holds only totalPeople, with no bannerList or avatarList.
  combinationHeaderApi: (context) =>
    ok(context, offersFor(context, 'groupBuy').length ? header() : { totalPeople: 0 }),

  getCombinationList: (context) =>
    listed(context, offersFor(context, 'groupBuy').map(combinationRow)),

  getCombinationMore(context) {
    // The comId names a group, not an offer. If it is missing, Number gives NaN, no group is
    // found, and the filter below then excludes no offer by id.
    const shown = allGroups().find(({ id }) => id === Number(context.req.query('comId')))
    const others = offersFor(context, 'groupBuy').filter(
      ({ id, quota }) => quota > 0 && id !== shown?.activityId,
    )
    return listed(context, others.map(combinationRow))
  },

  getCombinationDetail(context) {
    const activity = offerWithId(context, 'groupBuy', context.req.query('id'))
    // Separates the offer from the rest of the detail, because the reply nests the offer under
    // storeCombination and spreads the rest at the top level.
    const { offer, ...beside } = offerDetail(activity, visitorOf(context))
    // The pinkList takes the first record of each open group of this activity. For the examples of
    // successful buyers, activity.id % 10 varies the second argument: 7201 passes 1 and 7202
    // passes 2.
    return ok(context, {
      ...beside,
      storeCombination: { ...offer, people: activity.people, onceNum: mostPerOrder(activity) },
      masterStatus: offer.stock > 0 ? 'normal' : 'soldOut',
      pinkList: allGroups()
        .filter((group) => group.activityId === activity.id && isOpen(group))
        .map((group) => pinkRecords(group)[0]),
      pinkOkList: strangers(4, activity.id % 10).map(({ nickname }) => ({ nickname })),
      pinkOkSum: soldOf(activity),
    })
  },

  getCombinationPink: forMember((context, member) => {
    const group = groupWithId(context.req.query('id'))
    // The returned offer is dropped, so this call matters only by being able to stop the request
    // before the group is shown.
    offerWithId(context, 'groupBuy', group.activityId)
    return ok(context, combinationPink(group, member))
  }),

  postCombinationRemove: forMember(async (context, member) => {
    const { id, cid } = await parametersOf(context)
    const group = groupWithId(id)
    // The group must belong to the activity the request names. This is tested before withdraw, so
    // a mismatch changes nothing.
    if (group.activityId !== Number(cid)) turnDown('拼团不存在')
    withdraw(group, member)
    return context.json({ code: 200, msg: '已取消，款项将原路退回', data: null })
  }),
})
