/*
 * Takes a remark in a dialog and checks that an amount is entered. Typing changes only the
 * counter; the remark reaches the page when its form is submitted, so closing the dialog leaves
 * the shown remark as it was.
 */
import { byId, onSubmit, onTap, swap, valueOf } from '@/hybrid/shared/dom'
import { followWidth } from '@/hybrid/shared/rem'

const longestRemark = 20

const dialog = byId('remark-dialog')
/**
 * Counts code points, so that an emoji such as 😀 counts as 1, where `length` gives 2.
 */
const typedLength = () => Array.from(valueOf('remark-field')).length

function openRemark() {
  dialog.hidden = false
  byId('remark-field').focus()
}

followWidth()
onTap('add-remark', openRemark)
onTap('edit-remark', openRemark)
onTap('close', () => (dialog.hidden = true))
byId('remark-field').addEventListener('input', () => {
  byId('counter').textContent = String(typedLength())
})
onSubmit('remark-form', () => {
  if (typedLength() > longestRemark) return alert('最多输入20个字，请重新输入！')
  dialog.hidden = true
  byId('remark').textContent = valueOf('remark-field')
  swap('add-remark', 'edit-remark')
})
// No service accepts this payment, so the page only checks the amount.
onSubmit('payment', () => valueOf('amount') || alert('请输入支付金额！'))
