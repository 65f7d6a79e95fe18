export const isSmsCode = (text: string) => /^\w+$/.test(text)

/** Says what is wrong with a new password, or returns undefined if it is good enough. */
export function newPasswordFault(password: string): string | undefined {
  if (password.length < 8 || password.length > 20) return '密码规则为8-20位字母加数字'
  const hasAll = [/[a-z]/, /[A-Z]/, /\d/].every((kind) => kind.test(password))
  return hasAll ? undefined : '输入密码必须包含大小写和数字'
}
