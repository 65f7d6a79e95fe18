/*
 * Makes up reviews for a product and keeps them. Everything follows from the product and the
 * review's place, so the same product gets the same texts. A list is written when first asked for
 * and then reused.
 */
import { dayAhead } from '../../dates'
import { picture } from '../pictures'
import { courseCategory } from './categories'
import type { Product } from './records'

interface Review {
  id: number
  nickname: string
  avatar: string
  score: number
  createTime: string
  sku: string
  comment: string
  pics: string[]
  merchantReplyContent: string
}

/**
 * Split at spaces, so no nickname may contain one.
 */
const names = '木棉 一路向北 小周要上岸 Lily 老陈 南风知我意南风知我意南风 阿岚'.split(' ')

type Said = [score: number, ofGoods: string, ofCourse: string, reply?: string]
const said: Said[] = [
  [
    5,
    '质量比想象的好，配合课程用了两周，模考从58分到了76分。',
    '老师讲得很清楚，两周过完第一遍，模考从58分到了76分。',
    '恭喜进步！考前三天记得再过一遍错题。',
  ],
  [5, '发货很快，包装也结实，第二天就到了。', '每节课不长，通勤路上正好听完一节。'],
  [4, '同事推荐的，整体不错，性价比很高。', '考点抓得准，要是习题再多一些就更好了。'],
  [5, '已经是第二次买了，这次是帮朋友带的。', '零基础也跟得上，答疑回复很快。'],
  [5, '和图片一样，没有色差，满意。', '已经拿证，回来给老师点个赞 <(^-^)>'],
  [
    3,
    '东西还行，就是快递慢了两天。',
    '内容还行，有两节课的声音偏小。',
    '抱歉给您添麻烦了，我们已经在改进。',
  ],
  [5, '备考必备，推荐给一起考试的同学了。', '讲义整理得很用心，打印出来就能背。'],
  [4, '做工细致，用着顺手。', '案例多，不枯燥。'],
  [2, '收到时外盒压坏了一个角。', '进度对我来说太快了。', '非常抱歉，客服会联系您处理。'],
]

function review({ id, skus, categoryId }: Product, place: number): Review {
  // Texts repeat after 9 places and nicknames after 7, so a pair of both returns only after 63,
  // beyond the longest list of 43.
  const [score, ofGoods, ofCourse, reply = ''] = said[place % said.length]!
  // Relies on the product having at least one SKU, as a remainder by 0 finds nothing.
  const { suk } = skus[place % skus.length]!
  const things = place % 4 === 0 ? ['open-book', 'pencil', 'bookmark-tabs'] : []
  // Review 3 of product 1101 gets the id 1101003. Place 0 is three days old and each further place
  // two days older, which keeps the newest first.
  return {
    id: id * 1000 + place,
    nickname: names[place % names.length]!,
    avatar: picture('avatar', { seed: place }),
    score,
    createTime: dayAhead(-3 - place * 2, '20:16:00'),
    sku: suk,
    comment: categoryId === courseCategory ? ofCourse : ofGoods,
    pics: things.map((thing, tint) => picture('ware', { thing, tint })),
    merchantReplyContent: reply,
  }
}

/** The first product of a category has more than one page of reviews, and every fourth has none. */
const countFor = ({ id }: Product) => (id % 100 === 1 ? 43 : (id % 4) * 3)

const written = new Map<number, Review[]>()

/** The newest come first. This is the stored list itself, so changes to it last. */
export function reviewsOf(product: Product) {
  if (!written.has(product.id)) {
    // Product 1101 gets 43 reviews, 1102 gets 2 * 3 = 6 and 1104 none.
    const reviews = Array.from({ length: countFor(product) }, (_, place) => review(product, place))
    written.set(product.id, reviews)
  }
  return written.get(product.id)!
}

/** 1 good, 2 medium, 3 poor. */
export const gradeOf = ({ score }: Review) => (score >= 4 ? 1 : score === 3 ? 2 : 3)
