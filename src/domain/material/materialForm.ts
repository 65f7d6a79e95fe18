import { navigateTo, type Query } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { parseRecord } from '@/util/parseRecord'
import type { DesignerField, MaterialForm } from './types'

export const materialService = '/api-pro/school/member/material'

const key = 'materialItem'

const fieldsIn = (list: unknown): DesignerField[] =>
  Array.isArray(list) ? list.filter((field) => field?.__vModel__) : []

/** A record whose `content` cannot be read has no fields. */
export const withFields = (record: MaterialForm): MaterialForm => ({
  ...record,
  formData: fieldsIn(parseRecord(record.content ?? '')?.fields),
})

/** By the storage: a whole form makes an address that servers refuse. */
export function openForm(record: MaterialForm) {
  setStorage(key, record)
  return navigateTo('/packages/material/material')
}

/** The record that the form page was opened for. One in its address goes first. */
export function openedForm({ item }: Query) {
  const record: MaterialForm = (item === undefined ? getStorage(key) : parseRecord(item)) || {}
  return { ...record, formData: fieldsIn(record.formData) }
}
