const major = (value: number, label: string, subjects: string[]) => ({
  value,
  label,
  children: subjects.map((subject, index) => ({ value: value * 100 + index + 1, label: subject })),
})

/** Majors of the demo school; the ids are part of the sample data of every area. */
export const majorDicts = [
  {
    code: 'xf',
    label: '消防工程',
    value: 1,
    children: [
      major(11, '消防设施操作员', ['基础知识', '设施操作', '设施保养', '综合实操']),
      major(12, '一级消防工程师', ['技术实务', '综合能力', '案例分析']),
    ],
  },
  {
    code: 'jk',
    label: '健康养老',
    value: 2,
    children: [
      major(21, '健康管理师', ['基础知识', '专业技能']),
      major(22, '心理咨询师', ['理论基础', '咨询技能']),
    ],
  },
]
