/*
 * Turns an invoice record into groups of labelled lines, one group for each block that shows them.
 */
import type { Fact } from '@/components/layout/FactList.vue'
import type { InvoiceRecord } from '@/domain/invoice/invoice'
import { withoutSeconds } from '@/util/dates'
import { yuan } from '@/util/money'

/**
 * The codes are compared loosely, so 1 and '1' mean the same, and any other value, even a missing
 * one, takes the second text. With openType '1' and no name the title is '个人-'. The satisfies
 * clause checks the lines but keeps the group names known to callers.
 */
export const factsOf = (info: InvoiceRecord) =>
  ({
    state: [['开票金额:', yuan(info.orderMoney)], ['开票状态:']],
    courier: [
      ['快递公司:', info.expressCompany],
      ['快递单号:', info.expressNum],
    ],
    times: [
      ['申请时间:', withoutSeconds(info.createTime)],
      ['开票时间:', withoutSeconds(info.invoiceTime)],
      ['寄送时间:', withoutSeconds(info.sendTime)],
    ],
    invoice: [
      ['发票金额:', yuan(info.orderMoney)],
      ['发票类型:', info.invoiceType == 1 ? '增值税普通发票' : '增值税专用发票'],
      [
        '发票抬头:',
        info.openType == 1 ? `个人-${info.name ?? ''}` : `单位-${info.companyName ?? ''}`,
      ],
      ['发票内容:', info.details == 1 ? '培训费' : ''],
    ],
    mailing: [
      ['收件人名:', info.addressee],
      ['收件地址:', info.consigneeAddress],
      ['联系电话:', info.phone],
    ],
    order: [
      ['订单编号:', info.orderNo],
      ['订单金额:', yuan(info.orderMoney)],
      ['开票金额:', yuan(info.orderMoney)],
      ['订单状态:', '支付成功'],
      ['下单时间:', withoutSeconds(info.orderCreateTime)],
    ],
  }) satisfies Record<string, Fact[]>
