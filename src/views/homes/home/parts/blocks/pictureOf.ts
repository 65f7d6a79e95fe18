import type { CourseRow } from '@/domain/course/types'

export type PictureField = 'icon' | 'iconZfx'

/** The first of these pictures that the row has. */
export const pictureOf = (row: CourseRow, fields: PictureField[]) =>
  fields.map((field) => row[field]).find(Boolean)
