import type { Subject } from '../majors'
import { studied, type Studied } from '../studied'

export interface KnownSubject extends Subject {
  major: Studied
}

/** A subject's id begins with that of its major, for all kinds of majors. */
export function subjectWithId(id: unknown): KnownSubject | undefined {
  for (const digits of [100, 10]) {
    const major = studied(Math.floor(Number(id) / digits))
    const subject = major?.subjects.find(({ value }) => value == id)
    if (major && subject) return { ...subject, major }
  }
  return undefined
}
