import { specialties } from './selfStudy'

export interface Subject {
  value: number
  label: string
}

interface Major {
  value: number
  label: string
  children: Subject[]
}

interface Category {
  code: string
  label: string
  value: number
  children: Major[]
}

/** Subjects are numbered within their major: 1101 is the first of major 11. */
const major = (value: number, label: string, subjects: string): Major => ({
  value,
  label,
  children: subjects
    .split(' ')
    .filter(Boolean)
    .map((subject, index) => ({ value: value * 100 + index + 1, label: subject })),
})

const category = (code: string, label: string, value: number, children: Major[]): Category => ({
  code,
  label,
  value,
  children,
})

/** The categories from which schools choose theirs. */
export const categories: Category[] = [
  category('xf', '消防工程', 1, [
    major(
      11,
      '消防设施操作员',
      '基础知识 设施操作 设施保养 综合实操 设施检测 技术管理和培训 消防法规 火灾报警系统',
    ),
    major(12, '一级消防工程师', '技术实务 综合能力 案例分析'),
    major(13, '二级消防工程师', '技术综合能力 案例分析'),
    major(14, '消防安全管理员', '法规基础 现场管理'),
    major(15, '应急救援员', '救援基础 救援技能'),
    major(16, '中级安全工程师', '安全法规 管理基础 生产技术 专业实务'),
    major(17, '特种作业操作证（低压电工）', '安全理论 实际操作'),
    // Only learners of this major get a certificate of their study hours.
    major(
      222,
      '消防学时培训',
      '职业道德 燃烧与火灾 建筑防火 电气消防 消防设施 初起火灾处置 法律法规',
    ),
  ]),
  category('jk', '健康养老', 2, [
    major(21, '健康管理师', '基础知识 专业技能 健康监测 风险评估 健康指导 健康危险因素干预'),
    major(22, '心理咨询师', '理论基础 咨询技能 发展心理学 社会心理学 变态心理学 心理测量'),
    major(23, '养老护理员', '生活照护 基础护理 康复服务'),
    major(24, '公共营养师', '营养基础 膳食调查 营养咨询'),
    major(25, '健康照护师', '照护基础 照护技能'),
    major(26, '社会工作者', '综合能力 工作实务 法规与政策'),
  ]),
  category('jn', '职业技能', 3, [
    major(31, '企业人力资源管理师', '基础知识 招聘与配置 培训与开发 薪酬管理'),
    major(32, '保育师', '保育基础 生活照料 早期学习支持'),
    major(33, '电子商务师', '网店运营 数据分析'),
    // A new major, with no courses, news or exam date yet.
    major(34, '茶艺师', ''),
  ]),
  category('zk', '自学考试', 8, specialties),
  // The app fills in the school's years here.
  category('gx', '继续教育', 9, []),
]

export const ordinaryMajors = categories
  .filter(({ code }) => code !== 'zk')
  .flatMap(({ children }) => children)

export const majorWithId = (id: unknown) => ordinaryMajors.find(({ value }) => value == id)
