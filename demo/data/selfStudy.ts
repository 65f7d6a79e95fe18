/**
 * In self-study exams, a specialty is the same all over the country, but each region offers it
 * under its own id. The app uses that id to ask for subjects and courses.
 */
interface Node {
  label: string
  value: number
  children: Node[]
}

const regionNames = '湖南 广东 湖北 江苏 四川 河南 山东 北京 浙江 安徽 江西 陕西'.split(' ')

/** The exam types, their groups, and the specialties in each group. */
const offer: [type: string, groups: [group: string, specialties: string][]][] = [
  [
    '专升本',
    [
      ['文史类', '汉语言文学 法学 新闻学'],
      ['管理类', '工商管理 行政管理 人力资源管理'],
      ['教育类', '学前教育 应用心理学'],
    ],
  ],
  [
    '高起专',
    [
      ['医学类', '护理学 健康服务与管理'],
      ['工学类', '计算机应用技术 消防工程技术'],
    ],
  ],
  ['高起本', [['公共管理类', '社会工作 养老服务管理']]],
]

const sharedSubjects = ['马克思主义基本原理', '中国近现代史纲要', '英语（二）']

const names = offer.flatMap(([, groups]) => groups.flatMap(([, listed]) => listed.split(' ')))

/** The specialties as the dictionary of majors lists them. */
export const specialties = names.map((label, index) => {
  const value = 9001 + index
  const subjects = [...sharedSubjects, `${label}概论`, `${label}实务`]
  return {
    value,
    label,
    children: subjects.map((subject, place) => ({ value: value * 10 + place, label: subject })),
  }
})

/** A specialty in one region. `ancestors` is the path to it, whose third id is the region. */
export interface RegionalSpecialty {
  majorId: number
  majorName: string
  specialtyId: number
  ancestors: string
  groupId: number
}

export const regionalSpecialties: RegionalSpecialty[] = []

const regions = regionNames.map((label, regionIndex): Node => {
  const region = 101 + regionIndex
  return {
    label,
    value: region,
    children: offer.map(([type, groups], typeIndex) => {
      const typeId = region * 10 + typeIndex + 1
      return {
        label: type,
        value: typeId,
        children: groups.map(([group, listed], groupIndex) => {
          const groupId = typeId * 10 + groupIndex + 1
          for (const majorName of listed.split(' ')) {
            const place = names.indexOf(majorName)
            regionalSpecialties.push({
              majorId: region * 1000 + place + 1,
              majorName,
              specialtyId: specialties[place]!.value,
              ancestors: [0, 100, region, typeId, groupId].join(),
              groupId,
            })
          }
          return { label: group, value: groupId, children: [] }
        }),
      }
    }),
  }
})

export const majorTree: Node[] = [{ label: '自学考试', value: 100, children: regions }]

export const regionalSpecialty = (majorId: unknown) =>
  regionalSpecialties.find((specialty) => specialty.majorId == majorId)

export const specialtyWithId = (id: unknown) => specialties.find(({ value }) => value == id)

/** The app names a self-study subject's edition to get its questions and papers. Each has one. */
export const versionOf = (subjectId: number) => subjectId * 10 + 1
export const subjectOfVersion = (versionId: unknown) => (Number(versionId) - 1) / 10
