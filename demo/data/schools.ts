export interface School {
  id: number
  name: string
  company: string
  /** The home template, from 1 to 4. */
  template: number
  themeColor: string
  /** The codes of its categories of majors, with the main one first. */
  categories: string[]
  /** The school that a branch belongs to. */
  parent?: number
}

/** Stands for a phone that does not belong to any school. */
export const noSchool = 200

/** The school whose app the store is reviewing. */
export const schoolInReview = 708

/** These schools have special rules for their courses. */
export const schoolWithoutPayment = 709
export const schoolWithMembersAuditions = 710
export const schoolWithoutAuditions = 711

/** Sends nothing about itself except its name. */
export const schoolOfFewWords = 713

/** Has not published an app package. */
export const schoolWithoutPackage = schoolWithoutAuditions

const school = (
  id: number,
  name: string,
  company: string,
  template: number,
  themeColor: string,
  categories: string,
  parent?: number,
): School => ({
  id,
  name,
  company,
  template,
  themeColor,
  categories: categories.split(' '),
  parent,
})

export const schools: School[] = [
  school(697, 'Veldan教育', 'Veldan教育总校', 1, 'blue', 'xf jk jn zk gx'),
  school(noSchool, '学习平台', '未绑定学校', 1, 'blue', 'xf jk'),
  school(702, '晴麦职业学堂', '晴麦职业学堂', 2, 'orange', 'jk jn xf'),
  school(703, '安澜消防学堂', '安澜消防学堂', 3, 'red-pel', 'xf gx'),
  school(704, '仁禾健康学堂', '仁禾健康学堂', 4, 'green', 'jk jn'),
  school(705, '远帆教育', '远帆教育总校', 2, 'blue-ost', 'xf jk jn'),
  school(706, '远帆教育', '远帆教育长沙分校', 2, 'blue-ost', 'xf jk jn', 705),
  school(707, '问渠自考学堂', '问渠自考学堂', 1, 'purple', 'zk jk'),
  school(schoolInReview, '启行职业学堂', '启行职业学堂', 1, 'blue-ost', 'xf jk'),
  school(schoolWithoutPayment, '朴石职业学堂', '朴石职业学堂', 1, 'orange', 'xf jk'),
  school(schoolWithMembersAuditions, '青崖职业学堂', '青崖职业学堂', 1, 'green', 'xf jk'),
  school(schoolWithoutAuditions, '明津职业学堂', '明津职业学堂', 1, 'purple', 'xf jk'),
  school(712, '长青继续教育', '长青继续教育', 3, 'green', 'gx'),
  school(schoolOfFewWords, '素简学堂', '素简学堂', 4, 'blue', 'xf jk'),
]

/** The school with this id. Without a known id, the main school. */
export const schoolWithId = (id: unknown) => knownSchool(id) ?? schools[0]!

export const knownSchool = (id: unknown) => schools.find((known) => known.id == id)
