/*
 * Walks through the invoice form as a learner would, mending one mistake at a time. The order of
 * the steps is part of the test, since mistakeIn reports only the first mistake.
 */
import { expect, test } from 'vitest'
import { emptyForm, mistakeIn, type InvoiceForm } from './invoiceForm'

type Step = [mistake: string, mend: Partial<InvoiceForm>]

test.each<[string, Partial<InvoiceForm>, Step[]]>([
  [
    'a person who has it posted',
    {},
    [
      ['请选择发票类型', { invoiceType: '1' }],
      ['请输入您的姓名', { strName: '林' }],
      ['请选择发票内容', { strMsg: 1 }],
      ['请输入收件人名字', { strPerson: '林' }],
      ['请选择省份', { region: ['河北省'] }],
      ['请选择城市', { region: ['河北省', '石家庄市'] }],
      ['请选择地区', { region: ['河北省', '石家庄市', '长安区'] }],
      ['请输入详细地址', { textarea: '1号' }],
      ['请输入联系人电话', { strMobile: '138001380001' }],
      ['手机号格式不正确', { strMobile: '86001234' }],
    ],
  ],
  [
    'an organisation that picks it up',
    { radio: '2', state: '2', invoiceType: '2' },
    [
      ['请输入企业名称', { companyName: '远帆' }],
      ['请输入单位纳税人识别号', { companyNumber: '91' }],
      ['请选择发票内容', { strMsg: 1 }],
    ],
  ],
])('%s is told one missing thing after the other', (_who, start, steps) => {
  const form = { ...emptyForm(), ...start }
  // Each mend fixes just the mistake before it, so the next step meets the next check. The number
  // with 12 digits is no longer missing but too long, which brings up the last message.
  for (const [mistake, mend] of steps) {
    expect(mistakeIn(form)).toBe(mistake)
    Object.assign(form, mend)
  }
  expect(mistakeIn(form)).toBeUndefined()
})
