import type { Id } from '@/store/types'

export interface Option {
  label: string
  value: string | number
  children?: Option[] | null
}

/** One field, in the format of the school's form designer. */
export interface DesignerField {
  __config__?: {
    /** The kind of the field. */
    tagIcon?: string
    label?: string
    required?: boolean | number
    regList?: { pattern?: string; message?: string }[] | null
  }
  /** The name under which its value is sent. */
  __vModel__: string
  __slot__?: { options?: Option[] }
  /** The tree of a cascade. */
  options?: Option[]
  placeholder?: string
  isNull?: number
  maxlength?: number | null
}

export type FieldValue = string | number | string[]

/** A form that the school asks learners to fill in. The app only sends its ids back. */
export interface MaterialForm {
  mid?: Id
  cid?: Id
  pid?: Id
  fid?: Id
  pname?: string
  /** The designer's JSON. */
  content?: string
  /** The fields of `content`. */
  formData?: DesignerField[]
}
