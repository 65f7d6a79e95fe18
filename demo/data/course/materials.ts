/*
 * Derives the files of a course and their starting download counts from ids, so that only counts
 * raised since the start need storing.
 */
import type { Course } from '../courses'
import { documentLink } from './handouts'

const kinds = [
  ['讲义', 'pdf', 2458],
  ['配套练习与答案', 'doc', 836],
  ['课件', 'ppt', 5120],
] as const

/** The files of a lecture or a set of handouts. 117011 is the first file of 11701. */
export const filesOf = ({ courseId, courseName, majorName }: Course) =>
  kinds.map(([kind, ending, kilobytes], place) => {
    const materialName = `${courseName.split(majorName).at(-1)}：${kind}.${ending}`
    return {
      materialId: courseId * 10 + place + 1,
      materialName,
      kilobytes: kilobytes + (courseId % 100) * 130,
      link: `${documentLink(materialName)}?uploaded=1`,
    }
  })

const counted = new Map<number, number>()

export const downloadsOf = (materialId: number) =>
  counted.get(materialId) ?? 120 + ((materialId * 37) % 800)

/**
 * The first call stores the derived number plus one: 117011 starts at 120 + 607 = 727 and becomes
 * 728.
 */
export const countDownload = (materialId: number) =>
  counted.set(materialId, downloadsOf(materialId) + 1)
