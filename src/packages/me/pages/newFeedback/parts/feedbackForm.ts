export const emptyForm = () => ({
  fbType: '',
  fbTitle: '',
  contactInfo: '',
  imgList: [] as string[],
})
export type FeedbackForm = ReturnType<typeof emptyForm>

/** Accepts an empty text, a phone number or an email address. */
const isContact = (text: string) => text === '' || text.length === 11 || text.includes('@')

export function mistakeIn({ contactInfo, fbTitle }: FeedbackForm) {
  if (!isContact(contactInfo)) return '请输入正确的手机号码'
  return fbTitle ? '' : '请输入你描述的问题'
}
