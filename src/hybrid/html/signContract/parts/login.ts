/*
 * Verifies the signer's phone with an SMS code, keeps it together with the contract and then
 * leaves for the contract page. The contract is read once at the start, and `keepVerified` gets
 * that same query after the code is accepted. `mistake` decides both how the button looks and
 * whether `login` sends anything.
 */
import { countDown } from '@/hybrid/shared/countDown'
import { byId, onTap, takeOver } from '@/hybrid/shared/dom'
import { message } from '@/hybrid/shared/message'
import { phoneLength } from '@/util/phone'
import { phoneField } from '@/hybrid/shared/phoneField'
import { followWidth } from '@/hybrid/shared/rem'
import { smsCodeIn } from '@/util/smsCode'
import { checkCode, sendCode } from './contractApi'
import { sayAndLeaveFor } from './leave'
import { keepVerified, turnToContract } from './signing'

const secondsBetweenCodes = 59

const query = turnToContract()
const mobile = byId<HTMLInputElement>('mobile')
const code = byId<HTMLInputElement>('code')
const send = byId<HTMLButtonElement>('send')
const check = byId<HTMLButtonElement>('check')

async function askForCode() {
  send.disabled = true
  const answer = await sendCode(mobile.value)
  // After a success the button stays disabled, and the countdown takes it over with an end 59
  // seconds ahead.
  if (answer.code === 200) return countDown(send, Date.now() + secondsBetweenCodes * 1000)
  send.disabled = false
  message(answer.msg || '请求失败')
}

function mistake() {
  if (mobile.value.length !== phoneLength) return '请输入正确的手机号'
  return code.value ? '' : '请输入验证码'
}

async function login() {
  if (mistake()) return message(mistake())
  // The field can still change during the request, so keep the number that was really checked.
  const phone = mobile.value
  check.disabled = true
  const answer = await checkCode(phone, smsCodeIn(code.value))
  if (answer.code !== 200) {
    // Only a refusal enables the button again. After a success it stays disabled until the page
    // leaves.
    check.disabled = false
    return message(answer.msg || '失败')
  }
  keepVerified(query, phone)
  sayAndLeaveFor('contract', answer.msg || '验证成功')
}

/**
 * Only the look changes. The form can still be submitted, and `login` then says what is missing.
 */
const highlight = () => check.classList.toggle('dim', Boolean(mistake()))

followWidth()
takeOver('form')
phoneField('mobile')
onTap('send', askForCode)
for (const field of [mobile, code]) {
  field.addEventListener('input', highlight)
  onTap(`clear-${field.id}`, () => {
    field.value = ''
    field.focus()
    // A value set by script fires no `input` event, so update the button here.
    highlight()
  })
}
byId('form').addEventListener('submit', (event) => {
  event.preventDefault()
  void login()
})
