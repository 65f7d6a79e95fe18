import { picture } from '../pictures'

const node = (id: number, name: string, thing: string) => ({
  id,
  name,
  extra: picture('ware', { thing, tint: id }),
})

/** Subcategories are numbered within their parent: 12 is the second one of category 1. */
const top = (id: number, name: string, thing: string, children: Record<string, string> = {}) => {
  const child = Object.entries(children).map((entry, place) => node(id * 10 + place + 1, ...entry))
  return { ...node(id, name, thing), child: child.length ? child : undefined }
}

export const categories = [
  top(1, '教材教辅', 'books', {
    消防工程: 'fire-extinguisher',
    健康养老: 'stethoscope',
    职业技能: 'briefcase',
    自学考试: 'graduation-cap',
    速记卡片: 'card-index-dividers',
    // This category has no products yet.
    继续教育: 'scroll',
  }),
  top(2, '文具用品', 'pencil', {
    书写工具: 'fountain-pen',
    本册收纳: 'notebook',
    考场用品: 'straight-ruler',
  }),
  top(3, '实操装备', 'toolbox', {
    消防实训: 'rescue-workers-helmet',
    护理实训: 'adhesive-bandage',
  }),
  top(4, '学习数码', 'headphone', { 听课设备: 'headphone', 桌面好物: 'light-bulb' }),
  top(5, '学员周边', 'wrapped-gift'),
]

/** The shop also sells courses, but none of its lists shows them. */
export const courseCategory = 9

/** Whether a category is the requested one or below it. */
export const liesIn = (categoryId: number, asked: number) =>
  categoryId === asked || Math.floor(categoryId / 10) === asked
