/*
 * Answers the shop's requests about bargain offers: the header, the list, one offer's detail, and
 * a member's own bargains from starting through helping to cancelling. Each handler finds its
 * offers through the request context with the kind 'bargain', then passes them to view functions
 * that shape the reply. Handlers wrapped in forMember are given the member, while the header, list
 * and detail work without one. The bargains themselves are held by the imported bargains module,
 * and cancelling changes the found record in place.
 */
import { forMember, ok, parametersOf } from '../../answers'
import { offeredSkus } from '../../data/shop/activities'
import * as bargains from '../../data/shop/offers/bargains'
import { bargainRecord, bargainRow, bargainUser } from '../../data/shop/offers/bargainViews'
import { offerDetail, soldOf } from '../../data/shop/offers/offerViews'
import { stranger } from '../../data/shop/offers/people'
import { yuan } from '../../data/shop/records'
import { turnDown } from '../../data/shop/turnDown'
import { listed, offersFor, offerWithId, shopArea, visitorOf } from '../../shopAnswers'

export default shopArea({
  bargainHeaderApi(context) {
    const offers = offersFor(context, 'bargain')
    return ok(context, {
      bargainTotal: offers.reduce((sum, offer) => sum + soldOf(offer), 0),
      bargainSuccessList: offers.slice(2, 7).map(({ title }, place) => {
        // The slice gives at most five offers, and place counts from 0 within it, so the third
        // offer of the list is paired with stranger(0).
        const { avatar, nickname } = stranger(place)
        return { avatar, nickName: nickname, title }
      }),
    })
  },

  getBargainList: (context) => listed(context, offersFor(context, 'bargain').map(bargainRow)),

  getBargainDetail(context) {
    const activity = offerWithId(context, 'bargain', context.req.query('id'))
    // Keys written after the spread win over keys of the same name in bargainRow. The activity
    // needs at least one offered SKU, since the first is read without a check.
    return ok(context, {
      ...bargainRow(activity),
      attrValueId: offeredSkus(activity)[0]!.id,
      sales: soldOf(activity),
      content: offerDetail(activity, visitorOf(context)).offer.content,
    })
  },

  getBargainUser: forMember((context, member) => {
    const { bargainId, bargainUserId } = context.req.query()
    const activity = offerWithId(context, 'bargain', bargainId)
    return ok(context, bargainUser(activity, Number(bargainUserId), member))
  }),

  getBargainUserList: forMember((context, member) => {
    const offers = offersFor(context, 'bargain')
    // Both tests compare object identity: the starter must be this very member object, and the
    // activity one of the objects offersFor returned. Copies would not match.
    const own = bargains
      .allBargains()
      .filter(({ starter, activity }) => starter === member && offers.includes(activity))
    return listed(context, own.map(bargainRecord))
  }),

  postBargainStart: forMember(async (context, member) => {
    const activity = offerWithId(context, 'bargain', (await parametersOf(context)).bargainId)
    return ok(context, { storeBargainUserId: bargains.startBargain(member, activity) })
  }),

  postBargainHelp: forMember(async (context, member) => {
    const { bargainId, bargainUserId, bargainUserUid } = await parametersOf(context)
    const bargain = bargains.bargainWithId(
      bargainUserId,
      offerWithId(context, 'bargain', bargainId),
    )
    // The request also names whose bargain it means, and a mismatch is refused before helpBargain
    // runs. Number lets the text '12' match the id 12.
    if (bargain.starter.userId !== Number(bargainUserUid)) turnDown('砍价记录不存在')
    // The helped amount is divided by 100 before yuan gets it, so 250 is passed on as 2.5.
    return ok(context, { bargainPrice: yuan(bargains.helpBargain(bargain, member) / 100) })
  }),

  getBargainUserCancel: forMember(async (context, member) => {
    const own = bargains.unfinishedBargain(member, Number((await parametersOf(context)).bargainId))
    // A missing bargain and one that no longer runs get the same refusal. The next line uses own
    // unchecked, so it relies on turnDown not returning.
    if (!own || !bargains.isRunning(own)) turnDown('没有可以取消的砍价')
    own.isCancelled = true
    return context.json({ code: 200, msg: '取消成功', data: null })
  }),
})
