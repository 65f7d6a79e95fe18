/*
 * Builds the HTML of study agreements and service contracts. Both share the first three sections
 * from `service` and add a fourth of their own, and `clauses` turns headings and lines into
 * markup. The values are inserted as they are, without escaping.
 */
import { memberWithId } from '../members'
import type { Contract } from './contracts'

/**
 * The first string of a section becomes its heading, and each further one a paragraph.
 */
const clauses = (...sections: [heading: string, ...lines: string[]][]) =>
  sections
    .map(
      ([heading, ...lines]) =>
        `<h3>${heading}</h3>${lines.map((line) => `<p>${line}</p>`).join('')}`,
    )
    .join('')

/**
 * Its headings are numbered up to three, so whatever a caller appends must go on with "四".
 */
const service = (productName: string) =>
  clauses(
    [
      '一、服务内容',
      `甲方为乙方提供“${productName}”的课程学习、题库练习与在线答疑服务，服务期自开通之日起计算。`,
    ],
    [
      '二、双方的权利与义务',
      '1. 甲方应按教学计划更新课程；考试大纲调整的，免费提供新版内容。',
      '2. 乙方的账号仅限本人使用，不得转让、出借，不得录制或传播课程内容。',
      '3. 乙方应保证所填写的姓名、身份证号和联系方式真实有效。',
    ],
    [
      '三、退费',
      '开通后7日内且学习进度不足10%的，乙方可申请全额退费，甲方在15个工作日内原路退回。',
    ],
  )

export const agreementText = (productName: string) =>
  `<p>甲方：Veldan教育</p><p>乙方：报名本课程的学员</p>${service(productName)}` +
  clauses([
    '四、重学保障',
    '乙方在协议有效期内完成80%以上的课程，参加考试而未通过的，可在成绩公布后30日内凭报考证明申请免费重学一次。',
    '甲方在收到申请后3个工作日内完成审核，审核通过的，课程有效期顺延至下一考期结束。',
  ])

/** The text as the school's editor writes it, with form fields and parts that are editable. */
export function contractText({ userId, contractName, productName, signTime, signProof }: Contract) {
  // The member of the contract must exist, or this throws.
  const name = memberWithId(userId)!.nickname
  // The handwritten picture comes first. A contract signed without one, like the one in the table,
  // shows the nickname, and an unsigned one leaves the place blank.
  const signature = signProof ? `<img src="${signProof}" height="96" alt="签名">` : signTime && name
  return [
    `<h2 style="text-align:center">${contractName}</h2>`,
    '<p>甲方：<span contenteditable="true">Veldan教育</span></p>',
    `<p>乙方：<input value="${name}" size="10"></p>`,
    service(productName),
    clauses(['四、其他', '本合同经乙方电子签名后生效，与纸质合同具有同等效力。']),
    `<p contenteditable="true">乙方签名：${signature ?? ''}</p>`,
    `<p>签署日期：${signTime?.slice(0, 10) ?? ''}</p>`,
  ].join('')
}
