/*
 * Turns an id of unknown kind into its name and subjects. The sources are tried in turn and the
 * first match wins, with the year of training last.
 */
import { thisYear } from '../dates'
import { majorWithId, type Subject } from './majors'
import { regionalSpecialty, specialtyWithId } from './selfStudy'

/** What courses are made for: a major, a region's self-study major, or a year of training. */
export interface Studied {
  id: number
  name: string
  subjects: Subject[]
}

const trainingSubjects = ['公需科目', '专业科目', '职业道德']

export function studied(id: unknown): Studied | undefined {
  const major = majorWithId(id)
  if (major) return { id: major.value, name: major.label, subjects: major.children }

  // The id and name are the region's own, but the subjects come from the specialty behind it.
  const offered = regionalSpecialty(id)
  if (offered) {
    const subjects = specialtyWithId(offered.specialtyId)!.children
    return { id: offered.majorId, name: offered.majorName, subjects }
  }

  const specialty = specialtyWithId(id)
  if (specialty) return { id: specialty.value, name: specialty.label, subjects: specialty.children }

  // Accepts last year, this year and next. The negation also turns away NaN from an id that is no
  // number.
  const year = Number(id)
  if (!(Math.abs(year - thisYear()) <= 1)) return undefined
  const subjects = trainingSubjects.map((label, place) => ({ value: year * 100 + place, label }))
  return { id: year, name: `${year}年继续教育`, subjects }
}
