import type { OrgInfo } from '@/store/types'

export type LogoKind = 'white' | 'color'

/** The first of these logos that the school has. */
export function schoolLogo(school: OrgInfo, kinds: LogoKind[]) {
  const kind = kinds.find((kind) => school[`school_${kind}_logo`])
  return kind && { kind, address: school[`school_${kind}_logo`]! }
}
