/*
 * Expands a table of titles into full articles on first use and hands out the same objects
 * afterwards. Ids come from positions in that table, and the featured list picks its articles by
 * those ids.
 */
import { dayAhead } from '../../dates'
import { picture } from '../pictures'

/**
 * Ids count from 1 and must match the order of the rows in the table below.
 */
export const articleCategories = ['选书指南', '备考经验', '好物测评', '实操课堂', '商城公告'].map(
  (name, place) => ({ id: place + 1, name }),
)

/** For each category, the titles and the products that they promote. The last has none yet. */
const table: [title: string, productId?: number][][] = [
  [
    ['消防设施操作员教材怎么选？一篇讲清新旧版的区别', 1101],
    ['真题该从哪一年做起', 1102],
    ['健康管理师：一本教材加一套习题就够了吗', 1201],
    ['一级消防工程师三科用书清单', 1104],
    ['自考公共课，这几本书值得先买', 1401],
    ['心理咨询入门的阅读顺序', 1203],
    ['人力资源管理师计算题用什么练', 1302],
    ['法规汇编要不要每年换新', 1106],
    ['口袋书和速记卡，哪个更适合通勤', 1501],
    ['养老护理员图解教材试读', 1205],
  ],
  [['上班族的一百天备考计划', 1504], ['错题本这样整理，考前只看它', 2202], ['考前一周做什么']],
  [
    ['连听三小时网课，这副耳机累不累', 4101],
    ['夜里看书，台灯该怎么挑', 4201],
  ],
  [['在家练习灭火器检查的六个步骤', 3101], ['心肺复苏实操的常见扣分点']],
]

const text = (title: string) =>
  `<p>最近不少学员问到“${title}”。我们请授课老师结合今年的考试大纲，整理了下面几条建议。</p>` +
  `<p><img src="${picture('banner', { title: '老师划重点', text: '少走弯路，一次通关' })}" alt=""></p>` +
  '<h3>先看大纲，再做取舍</h3><p>分值高的章节先学、多练；了解性的内容留到考前集中记忆。</p>' +
  '<table><tr><th>阶段</th><th>时间</th><th>重点</th></tr><tr><td>基础</td><td>6周</td><td>通读教材</td></tr>' +
  '<tr><td>冲刺</td><td>3周</td><td>真题与错题</td></tr></table>'

/**
 * The second title of category 2 gets id 202 and 320 + (3 * 4 * 137) % 2400 = 1964 visits.
 * Inserting a title shifts the ids after it. Without a product, productId is 0.
 */
const written = () =>
  table.flatMap((rows, category) =>
    rows.map(([title, productId = 0], place) => ({
      id: (category + 1) * 100 + place + 1,
      cid: category + 1,
      title,
      author: '教研组',
      createTime: dayAhead(-2 - category - place * 3),
      visit: 320 + (((category + 2) * (place + 3) * 137) % 2400),
      imageInput: picture('news', { title }),
      content: text(title),
      productId,
    })),
  )

/**
 * Filled once, so dates stay as computed at the first call.
 */
let all: ReturnType<typeof written> | undefined

/** Returns the stored articles themselves, so changes to them last. */
export const articles = () => (all ??= written())

/**
 * Object keys are strings, hence Number(id). The spread makes a copy, so the banner doesn't
 * replace the stored article's own image.
 */
export const featuredArticles = () =>
  Object.entries({ 101: '教材怎么选', 201: '百日备考计划', 301: '听课耳机实测' }).map(
    ([id, title]) => ({
      ...articles().find((article) => article.id === Number(id)),
      imageInput: picture('banner', { title, text: '教研组本周推荐' }),
    }),
  )
