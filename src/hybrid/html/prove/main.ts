/*
 * Fills the page with a member's courses and the sum of their hours. It does so only if the
 * service answers with code 200 and at least one course, and `show` relies on that when it reads
 * the first one.
 */
import { byId } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { get } from '@/hybrid/shared/service'
import { $h } from '@/util/decimal'

interface CertifiedCourse {
  year?: string | number
  realName?: string
  cardId?: string
  courseName?: string
  classHours?: string | number
}

/**
 * Writes plain text, not markup. A missing value becomes empty, but 0 stays "0".
 */
const write = (place: HTMLElement, value: unknown) => (place.textContent = String(value ?? ''))

function show(courses: CertifiedCourse[]) {
  for (const { courseName, classHours } of courses) {
    const row = byId<HTMLTableSectionElement>('tb').insertRow()
    write(row.insertCell(), courseName)
    write(row.insertCell(), classHours)
  }
  for (const name of ['year', 'realName', 'cardId'] as const) write(byId(name), courses[0]![name])
  // Hours may come as text, which a plain `+` would join: 0 + '2' gives '02'.
  const total = courses.reduce((sum, { classHours }) => $h.Add(sum, classHours), 0)
  write(byId('total'), total)
}

void get<CertifiedCourse[]>('/api-pro/school/technical/selectYearCertificationDetails', {
  year: queryValue('year'),
  courseType: queryValue('courseType'),
  memberId: queryValue('memberId'),
}).then(({ code, data }) => code === 200 && data?.length && show(data))
