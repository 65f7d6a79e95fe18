/*
 * Serves handout sets: the types in use, the sets of a type, the files in a set and the sets a
 * member owns. `asked` picks the sets of the requested major and subject, and `rowFor` turns each
 * into a row with its total size and downloads. Downloads are counted per file by
 * `/updateDownNum`, and the sums in the rows are taken from those counts.
 */
import { Hono, type Context } from 'hono'
import { forMember, memberOf, ok, refuse } from '../../answers'
import { courseWithId, numberOf } from '../../data/course/catalogue'
import { countDownload, downloadsOf, filesOf } from '../../data/course/materials'
import { ownership } from '../../data/course/ownership'
import { handoutSetsOf, type Course } from '../../data/courses'
import { studied } from '../../data/studied'

/** Each type has three sets, in the order of their numbers. */
const types = ['考点资料', '历年真题', '考试大纲'].map((title, place) => ({
  typeId: place + 1,
  title,
}))
/**
 * Sets 1 to 3 give type 1, sets 4 to 6 type 2 and sets 7 to 9 type 3. Changing the number of sets
 * per type means changing the 3.
 */
const typeIdOf = (set: Course) => Math.ceil(numberOf(set) / 3)

/**
 * Gives the size as text with one decimal: 1536 kilobytes become '1.5'.
 */
const sized = (kilobytes: number) => ({ size: (kilobytes / 1024).toFixed(1), sizeUnit: 'MB' })
const sum = (numbers: number[]) => numbers.reduce((one, other) => one + other, 0)

/** The requested sets of a major. A set without a subject belongs to all of them. */
function asked(context: Context) {
  // An unknown major gives no sets. The null in the filter below is what lets sets without a
  // subject through.
  const { majorId, subjectId } = context.req.query()
  const major = studied(majorId)
  return (major ? handoutSetsOf(major) : []).filter(
    (set) => !subjectId || [Number(subjectId), null].includes(set.subjectId),
  )
}

/**
 * Takes the member first, so that the result can be passed straight to `map`. A row carries the
 * `userId` only if that member owns the set, and `freeGetStatus` is 1 only for an owned set that
 * is free to get.
 */
const rowFor = (userId?: number) => (set: Course) => {
  const { courseId, goodsId, courseName, isFreeGet, salePrice, primaryPrice } = set
  const isOwned = Boolean(ownership(userId, set))
  return {
    courseId,
    goodsId,
    goodsName: courseName,
    isFreeGet,
    salePrice,
    primaryPrice,
    ...sized(sum(filesOf(set).map(({ kilobytes }) => kilobytes))),
    down: sum(filesOf(set).map(({ materialId }) => downloadsOf(materialId))),
    userId: isOwned ? userId : null,
    freeGetStatus: isOwned && isFreeGet ? 1 : 0,
  }
}

const material = '/api-pro/school/course/material'

export default new Hono()
  .get(`${material}/getTypes`, (context) => {
    // Types without a set in the requested major and subject are left out.
    const inUse = asked(context).map(typeIdOf)
    return ok(
      context,
      types.filter(({ typeId }) => inUse.includes(typeId)),
    )
  })
  .get(`${material}/getMaterialsByTypeId`, (context) => {
    const { typeId, userId } = context.req.query()
    const sets = asked(context).filter((set) => typeIdOf(set) === Number(typeId))
    // Without a `userId` in the query the rows are built for nobody, even if a member is logged
    // in.
    return ok(context, sets.map(rowFor(userId ? memberOf(context)?.userId : undefined)))
  })
  .get(`${material}/getMaterialFiles`, (context) => {
    const set = courseWithId(context.req.query('courseId'))
    if (!set) return refuse(context, 500, '资料不存在')
    const { origin } = new URL(context.req.url)
    // `helpFile` is JSON text inside the JSON answer, so a reader has to parse it separately. The
    // request's origin turns each link into a full address.
    const files = filesOf(set).map(({ materialId, materialName, kilobytes, link }) => ({
      materialId,
      materialName,
      ...sized(kilobytes),
      downnum: downloadsOf(materialId),
      helpFile: JSON.stringify([{ name: materialName, link: origin + link }]),
    }))
    return ok(context, files)
  })
  .get(`${material}/updateDownNum`, (context) => {
    const materialId = Number(context.req.query('materialId'))
    // Dropping the last digit of a file's number gives its set's course id: 111013 leads to 11101.
    // This only works while a set's files are told apart by one digit.
    if (!courseWithId(Math.floor(materialId / 10))) return refuse(context, 500, '资料不存在')
    countDownload(materialId)
    return ok(context)
  })
  .get(
    '/api-pro/school/member/material/getMyMaterials',
    forMember((context, { userId }) => {
      const only = context.req.query('courseId')
      // `courseId` narrows what `asked` found, so the major and subject filters still apply to it.
      const sets = asked(context).filter(({ courseId }) => !only || courseId === Number(only))
      return ok(context, sets.filter((set) => ownership(userId, set)).map(rowFor(userId)))
    }),
  )
