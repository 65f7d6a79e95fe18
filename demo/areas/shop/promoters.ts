/*
 * Answers the shop's promotion requests for a member: banner pictures, the people brought in,
 * their orders and the ranking lists. Handlers read promoter records from the data modules, and
 * the mapping functions at the top give them the field names of the answers. Nothing here is
 * stored; all figures are worked out again on each request.
 */
import type { SortKey } from '../../../src/domain/promoter/types'
import { forMember, ok } from '../../answers'
import { picture } from '../../data/pictures'
import { peopleOf, secondLevelOf, type Promoted } from '../../data/shop/promoter/people'
import { ranking } from '../../data/shop/promoter/rankings'
import { purchasesOf, salesOf, sumOf, type Sale } from '../../data/shop/promoter/sales'
import { yuan } from '../../data/shop/records'
import { invitations } from '../../drawing/promotion'
import { listed, shopArea, shopPage } from '../../shopAnswers'

const shownPerson = (person: Promoted) => ({
  avatar: person.avatar,
  nickname: person.nickname,
  time: person.spreadTime,
  childCount: peopleOf(person).length,
  orderCount: purchasesOf(person).length,
  numberCount: yuan(sumOf(purchasesOf(person), 'paid')),
})

const shownSale = ({ buyer: { avatar, nickname }, commission, orderNo, time }: Sale) => ({
  avatar,
  nickname,
  number: yuan(commission),
  orderId: orderNo,
  time,
})

/**
 * The first seven characters are year and month, so a time that begins 2024-05-17 gives 2024-05.
 */
const monthOf = ({ time }: Sale) => time.slice(0, 7)

const shownRanking = (period: string | undefined, by: 'people' | 'commission') =>
  ranking(period, by).map(({ userId, avatar, nickname, people, commission }) => ({
    uid: userId,
    avatar,
    nickname,
    spreadCount: people,
    brokeragePrice: yuan(commission),
  }))

export default shopArea({
  spreadBanner: forMember((context) => {
    const all = invitations.map((_, number) => ({ pic: picture('invitation', { number }) }))
    return ok(context, shopPage(context, all))
  }),

  spreadPeoCount: forMember((context, member) => {
    // Three direct people and two of the second level give count 5, total 3 and totalLevel 2.
    const [total, totalLevel] = [peopleOf(member).length, secondLevelOf(member).length]
    return ok(context, { count: total + totalLevel, total, totalLevel })
  }),

  spreadPeople: forMember((context, member) => {
    const { grade, keyword = '', sortKey, isAsc } = context.req.query()
    // A grade other than '1', or none, lists the direct people.
    const people = (grade === '1' ? secondLevelOf(member) : peopleOf(member))
      .filter(({ nickname }) => nickname.includes(keyword))
      .map(shownPerson)
    // Negating the figure reverses the order: 3 and 5 become -3 and -5, so 5 comes first.
    const figure = (row: (typeof people)[number]) =>
      Number(row[sortKey as SortKey]) * (isAsc === 'ASC' ? 1 : -1)
    return listed(
      context,
      isAsc ? people.toSorted((one, other) => figure(one) - figure(other)) : people,
    )
  }),

  spreadOrder: forMember((context, member) => {
    const sales = salesOf(member)
    const shown = shopPage(context, sales)
    // The months come from this page alone, in order of first appearance. A month with 12 sales, 4
    // of them on this page, has count 12 and 4 children.
    const list = [...new Set(shown.map(monthOf))].map((time) => ({
      time,
      count: sales.filter((sale) => monthOf(sale) === time).length,
      child: shown.filter((sale) => monthOf(sale) === time).map(shownSale),
    }))
    return ok(context, { count: sales.length, list })
  }),

  getRankList: forMember((context) =>
    ok(context, shopPage(context, shownRanking(context.req.query('type'), 'people'))),
  ),
  getBrokerageRank: forMember((context) =>
    ok(context, shopPage(context, shownRanking(context.req.query('type'), 'commission'))),
  ),
  brokerageRankNumber: forMember((context, member) => {
    const ranked = ranking(context.req.query('type'), 'commission')
    // A member outside the ranking has index -1 and so gets 0, while the first place gets 1.
    return ok(context, ranked.findIndex(({ userId }) => userId === member.userId) + 1)
  }),
})
