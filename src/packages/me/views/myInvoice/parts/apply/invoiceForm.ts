/*
 * Defines the invoice form, its choices, its checks and the application made from it. The codes
 * chosen for buyer and delivery decide which fields are required, and mistakeIn looks only at
 * those. The form's type comes from emptyForm, so a new field is added there.
 */
import type { Id } from '@/store/types'
import { nameText } from '@/util/personName'
import { unspaced } from '@/util/plainText'

const person = '1'
const posted = '1'

export const invoiceTypes = [
  { value: '1', text: '增值税普通发票' },
  { value: '2', text: '增值税专用发票' },
]
export const radios = [
  { value: person, text: '个人' },
  { value: '2', text: '单位' },
]
/**
 * This value is a number, unlike the text codes of the other choices, and strMsg has the matching
 * type.
 */
export const orderOptions = [{ value: 1, text: '培训费' }]
export const states = [
  { value: posted, text: '寄送（到付）' },
  { value: '2', text: '自取' },
]

/**
 * Every call makes a new object with its own region array, so two forms never share their input.
 */
export const emptyForm = () => ({
  invoiceType: '',
  radio: person,
  strName: '',
  companyName: '',
  companyNumber: '',
  strMsg: undefined as number | undefined,
  state: posted,
  strPerson: '',
  /** The names of province, city and district, as far as the learner has chosen them. */
  region: [] as string[],
  textarea: '',
  strMobile: '',
})
export type InvoiceForm = ReturnType<typeof emptyForm>

export const isForPerson = ({ radio }: InvoiceForm) => radio === person
export const isPosted = ({ state }: InvoiceForm) => state === posted

/**
 * Any truthy value passes, so a filled text, a chosen number or the result of a comparison can all
 * stand first.
 */
type Check = [passes: unknown, mistake: string]

const titleChecks = (form: InvoiceForm): Check[] =>
  isForPerson(form)
    ? [[form.strName, '请输入您的姓名']]
    : [
        [form.companyName, '请输入企业名称'],
        [form.companyNumber, '请输入单位纳税人识别号'],
      ]

/**
 * An index beyond the chosen names gives undefined, which fails its check. The length check comes
 * after the one for a missing number, because an empty text would pass it.
 */
const mailingChecks = ({ strPerson, region, textarea, strMobile }: InvoiceForm): Check[] => [
  [strPerson, '请输入收件人名字'],
  [region[0], '请选择省份'],
  [region[1], '请选择城市'],
  [region[2], '请选择地区'],
  [textarea, '请输入详细地址'],
  [strMobile, '请输入联系人电话'],
  [strMobile.length <= 11, '手机号格式不正确'],
]

/** The first thing that is missing, as a text to show. */
export function mistakeIn(form: InvoiceForm) {
  // The order here is the order in which the learner hears of mistakes. Mailing fields count only
  // when the invoice is posted.
  const checks: Check[] = [
    [form.invoiceType, '请选择发票类型'],
    ...titleChecks(form),
    [form.strMsg, '请选择发票内容'],
    ...(isPosted(form) ? mailingChecks(form) : []),
  ]
  // When all checks pass, find gives undefined, and so does this method.
  return checks.find(([passes]) => !passes)?.[1]
}

/** The service expects every field, even those of the other kind of invoice. */
export const applicationOf = (form: InvoiceForm, orderId: Id) => ({
  orderId,
  invoiceType: form.invoiceType,
  openType: form.radio,
  name: nameText(form.strName),
  companyName: form.companyName,
  companyNumber: unspaced(form.companyNumber),
  details: form.strMsg,
  sendType: form.state,
  addressee: nameText(form.strPerson),
  consigneeAddress: form.region.join('') + form.textarea,
  phone: form.strMobile,
})
export type InvoiceApplication = ReturnType<typeof applicationOf>
