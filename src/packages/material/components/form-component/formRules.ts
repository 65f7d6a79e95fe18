import type { DesignerField, FieldValue } from '@/domain/material/types'
import { idNumberText } from '@/util/idNumber'
import { phoneOrOther } from '@/util/phone'

type Form = Record<string, FieldValue>

export const kindOf = (field: DesignerField) => field.__config__?.tagIcon ?? ''
export const labelOf = (field: DesignerField) => field.__config__?.label ?? ''
export const isRequired = (field: DesignerField) => field.__config__?.required == 1
export const optionsOf = (field: DesignerField) => field.__slot__?.options ?? []

/** 0 counts as a value. */
export const isEmpty = (value: unknown) =>
  (value ?? '') === '' || (Array.isArray(value) && value.length === 0)

/** Fields with several values also start with an empty text, not with a list. */
export const listIn = (value?: FieldValue) => (Array.isArray(value) ? value : [])

export const blankForm = (fields: DesignerField[]): Form =>
  Object.fromEntries(
    fields.map((field) => [
      field.__vModel__,
      kindOf(field) === 'radio' ? (optionsOf(field)[0]?.value ?? '') : '',
    ]),
  )

/** The message of the first required field with a mistake. */
export const mistakeIn = (form: Form, fields: DesignerField[]) =>
  fields
    .filter(isRequired)
    .map((field) => mistakeOf(field, form[field.__vModel__] ?? ''))
    .find(Boolean)

function mistakeOf(field: DesignerField, value: FieldValue) {
  const kind = kindOf(field)
  if (isEmpty(value) || (kind === 'textarea' && /^ +$/.test(String(value)))) return askFor(field)
  const broken = kind === 'input' && brokenRule(field, String(value))
  return broken ? broken.message || `${labelOf(field)}格式不正确` : undefined
}

const brokenRule = ({ __config__ }: DesignerField, text: string) =>
  __config__?.regList?.find((rule) => expressionOf(rule?.pattern)?.test(text) === false)

/**
 * Trims a typed text. Also removes inner blanks and corrects a small x if only that satisfies the
 * field's rules.
 */
export function tidied(field: DesignerField, value: FieldValue) {
  if (kindOf(field) !== 'input') return value
  const text = String(value).trim()
  return (
    [text, phoneOrOther(text), idNumberText(text)].find((one) => !brokenRule(field, one)) ?? text
  )
}

/** Returns nothing for radio buttons, and for kinds that have no row to fill in. */
function askFor(field: DesignerField) {
  const label = labelOf(field)
  switch (kindOf(field)) {
    case 'input':
    case 'textarea':
      return field.placeholder || `请输入${label}`
    case 'select':
    case 'cascader':
    case 'time':
    case 'date':
      return field.placeholder || `请选择${label}`
    case 'time-range':
    case 'date-range':
    case 'checkbox':
      return `请选择${label}`
    case 'uploadPicture':
      return `请上传${label}`
    case 'selfUpload':
      return '请上传图片'
  }
}

/** Reads "/body/flags" or a bare body. Ignores a pattern that is not valid. */
function expressionOf(pattern?: string) {
  if (typeof pattern !== 'string') return undefined
  const [, body = pattern, flags] = /^\/(.+)\/([a-z]*)$/s.exec(pattern) ?? []
  try {
    return new RegExp(body, flags)
  } catch {
    return undefined
  }
}
