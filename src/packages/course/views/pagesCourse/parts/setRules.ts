import { materialLink } from '@/domain/learning/handouts/useMaterialOpener'
import type { HandoutFile, HandoutSet } from './pagesCourseApi'

export const sizeText = ({ size, sizeUnit }: HandoutSet | HandoutFile) =>
  `${size ?? 0}${sizeUnit ?? ''}`

/** The address of the file, or an empty text if we cannot read the school's entry. */
export function fileUrl({ helpFile }: Pick<HandoutFile, 'helpFile'>) {
  try {
    return materialLink(JSON.parse(helpFile ?? '')[0].link)
  } catch {
    return ''
  }
}
