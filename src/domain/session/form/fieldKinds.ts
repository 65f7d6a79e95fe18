import type { InputHTMLAttributes } from 'vue'

export type FieldKind = 'account' | 'phone' | 'code' | 'password' | 'newPassword'

/** Which keyboard opens for a field, and what the phone can fill in by itself. */
export const fieldKinds: Record<FieldKind, InputHTMLAttributes> = {
  account: { type: 'text', autocomplete: 'username', autocapitalize: 'off', spellcheck: false },
  phone: { type: 'tel', inputmode: 'numeric', autocomplete: 'tel' },
  code: { type: 'text', inputmode: 'numeric', autocomplete: 'one-time-code' },
  password: { type: 'password', autocomplete: 'current-password' },
  newPassword: { type: 'password', autocomplete: 'new-password' },
}
