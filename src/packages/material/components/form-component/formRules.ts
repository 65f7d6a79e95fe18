import type { DesignerField, FieldValue, Option } from '@/domain/material/types'
import { idNumberText } from '@/util/idNumber'
import { nameText } from '@/util/personName'
import { phoneOrOther } from '@/util/phone'

type Form = Record<string, FieldValue>

export const kindOf = (field: DesignerField) => field.__config__?.tagIcon ?? ''
export const labelOf = (field: DesignerField) => field.__config__?.label ?? ''
export const isRequired = (field: DesignerField) => field.__config__?.required == 1
export const optionsOf = (field: DesignerField) => (field.__slot__?.options ?? []).map(withValue)

/** 0 counts as a value. */
export const isEmpty = (value: unknown) =>
  (value ?? '') === '' || (Array.isArray(value) && value.length === 0)

/** Some offices type only the names of the options. */
export const withValue = (option: Option): Option =>
  isEmpty(option.value) ? { ...option, value: option.label } : option

/** Fields with several values also start with an empty text, not with a list. */
export const listIn = (value?: FieldValue) => (Array.isArray(value) ? value : [])

export const blankForm = (fields: DesignerField[]): Form =>
  Object.fromEntries(
    fields.map((field) => [
      field.__vModel__,
      kindOf(field) === 'radio' ? (optionsOf(field)[0]?.value ?? '') : '',
    ]),
  )

/** The first required field with a mistake, and its message. */
export const mistakeIn = (form: Form, fields: DesignerField[]) =>
  fields
    .filter(isRequired)
    .map((field) => ({ field, text: mistakeOf(field, form[field.__vModel__] ?? '') }))
    .find(({ text }) => text)

function mistakeOf(field: DesignerField, value: FieldValue) {
  const kind = kindOf(field)
  if (isEmpty(value) || (kind === 'textarea' && /^ +$/.test(String(value)))) return askFor(field)
  const broken = kind === 'input' && brokenRule(field, String(value))
  return broken ? broken.message || `${labelOf(field)}格式不正确` : undefined
}

/**
 * Rules for names often allow the common characters only, or another dot. Some names have rare
 * characters, and 阿依古丽·买买提 has this dot.
 */
const withCommon = (text: string) => text.replace(/(?![一-龥])[\p{Script=Han}\p{Co}·]/gu, '一')

const brokenRule = ({ __config__ }: DesignerField, text: string) =>
  __config__?.regList?.find((rule) => {
    const expression = expressionOf(rule?.pattern)
    return expression && !expression.test(text) && !expression.test(withCommon(text))
  })

/**
 * Trims a typed text. Also removes inner blanks, or corrects a small x or the dot in a name, if only
 * that satisfies the field's rules.
 */
export function tidied(field: DesignerField, value: FieldValue) {
  if (kindOf(field) !== 'input') return value
  const text = String(value).trim()
  const ways = [text, phoneOrOther(text), idNumberText(text), nameText(text)]
  return ways.find((one) => !brokenRule(field, one)) ?? text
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

/**
 * Reads "/body/flags" or a bare body, even with a blank or ";" behind it. Ignores a pattern that is
 * not valid.
 */
function expressionOf(pattern?: string) {
  if (typeof pattern !== 'string') return undefined
  const rule = pattern.replace(/^\s+|[\s;；]+$/g, '')
  const [, body = rule, flags] = /^\/(.+)\/([a-z]*)$/s.exec(rule) ?? []
  try {
    return new RegExp(body, flags)
  } catch {
    return undefined
  }
}
