import { navigateTo, type Query } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { parseRecord } from '@/util/parseRecord'
import type { DesignerField, MaterialForm } from './types'

export const materialService = '/api-pro/school/member/material'

const key = 'materialItem'

const fieldsIn = (list: unknown): DesignerField[] =>
  Array.isArray(list) ? list.filter((field) => field?.__vModel__) : []

/** If the `content` cannot be read, the record has no fields. */
export const withFields = (record: MaterialForm): MaterialForm => ({
  ...record,
  formData: fieldsIn(parseRecord(record.content ?? '')?.fields),
})

/**
 * Passes the form through the storage, because servers refuse an address as long as a whole form.
 */
export function openForm(record: MaterialForm) {
  setStorage(key, record)
  return navigateTo('/packages/material/material')
}

/** The record for which the form page was opened. One in the address takes precedence. */
export function openedForm({ item }: Query) {
  const record: MaterialForm = (item === undefined ? getStorage(key) : parseRecord(item)) || {}
  return { ...record, formData: fieldsIn(record.formData) }
}
