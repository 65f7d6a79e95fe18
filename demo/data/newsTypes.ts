/**
 * Expands a table of top types and their space-separated subtypes into one flat list, where
 * `parentId` links the two levels and is 0 at the top. Ids follow the table's order, and the news
 * refer to them by number.
 */
interface NewsType {
  newsTypeId: number
  typeName: string
  parentId: number
}

const table: Record<string, string> = {
  考试资讯: '考试时间 成绩查询 证书领取',
  报名通知: '报名入口 资格审核',
  政策解读: '职称评定 补贴申领',
  备考经验: '学习方法 学员故事',
}

/** The top types are 1 to 4. Below type 1 come 11, 12, and so on. */
export const newsTypes: NewsType[] = Object.entries(table).flatMap(([typeName, below], index) => {
  const newsTypeId = index + 1
  const children = below.split(' ').map((name, place) => ({
    newsTypeId: newsTypeId * 10 + place + 1,
    typeName: name,
    parentId: newsTypeId,
  }))
  return [{ newsTypeId, typeName, parentId: 0 }, ...children]
})
