/*
 * Collects handwritten characters, joins them into one picture and sends it as the signature. The
 * images in `row` are the only record of the finished characters: the pad adds to them, the
 * buttons remove them and `finish` reads them. After a failure they stay, so the signer can try
 * again without writing.
 */
import { byId, onTap } from '@/hybrid/shared/dom'
import { message } from '@/hybrid/shared/message'
import { followWidth } from '@/hybrid/shared/rem'
import { contractOk, getSignInfo, sign } from './contractApi'
import { joinCharacters } from './joinCharacters'
import { leaveFor, sayAndLeaveFor } from './leave'
import { lineCanvas } from './lineCanvas'
import { endVerification, isVerified, turnToContract } from './signing'

followWidth()
lockScrolling()

/** Read this at once, because another frame in this tab may switch to another contract. */
const contract = turnToContract()
if (!isVerified()) leaveFor('contract')
const row = byId('characters')
const pad = lineCanvas(byId('pad'), (src) => {
  row.append(Object.assign(new Image(), { src, alt: '已写的字' }))
  row.scrollLeft = row.scrollWidth
})

const subtract = () => row.lastElementChild?.remove()

function clearSign() {
  row.textContent = ''
  // A character still on the pad would otherwise land in the emptied row after the pause.
  pad.clear()
}

async function finish() {
  // The last character may still be waiting for its pause. This puts it into the row before the
  // row is read.
  pad.endCharacter()
  const characters = Array.from(row.querySelectorAll('img'))
  if (characters.length === 0) return message('请先签名')
  if (characters.length === 1) return message('签名需要2个字以上')

  showSending(true)
  // Each character gets a square as wide as the pad: three on a pad of 300 pixels give a picture
  // of 900 × 300.
  const mistake = await signOnce(await joinCharacters(characters, pad.side))
  if (mistake) {
    showSending(false)
    return message(mistake)
  }
  endVerification()
  sayAndLeaveFor('signSuccess', '签约成功')
}

/** A signature without an answer may have arrived. Check the contract before sending another. */
let isUnsure = false

/** Returns the reason if the contract is not signed, or if that is not certain. */
async function signOnce(signProof: string): Promise<string | undefined> {
  // Keep the old value, because the check below overwrites `isUnsure`, and the last line must know
  // whether this call has already sent the signature.
  const wasUnsure = isUnsure
  if (!wasUnsure) {
    const { code, msg, failed } = await sign(contract, signProof)
    if (code === contractOk) return undefined
    // The service has answered and refused, so there is nothing to look up.
    if (!failed) return msg || '签约失败'
  }
  const { code, data } = await getSignInfo(contract)
  isUnsure = code !== contractOk
  if (isUnsure) return '签约结果尚未确认，请稍后再试'
  if (data?.signStatus == 1) return undefined
  // After an unsure attempt, this call has only checked. The contract is not signed, so send now:
  // `isUnsure` is false by this point, and the inner call cannot repeat itself again. If this call
  // did send, it has failed.
  return wasUnsure ? signOnce(signProof) : '签约失败'
}

function showSending(isSending: boolean) {
  const sheet = byId('sheet')
  sheet.setAttribute('aria-busy', String(isSending))
  sheet.querySelectorAll('button').forEach((button) => (button.disabled = isSending))
  byId('finish').textContent = isSending ? '提交中…' : '签字完成'
}

function lockScrolling() {
  // Browsers may treat touch listeners on the body as passive and then ignore `preventDefault`, so
  // the option must be explicit.
  document.body.addEventListener('touchmove', (event) => event.preventDefault(), { passive: false })
  addEventListener('keydown', (event) => event.key.startsWith('Arrow') && event.preventDefault())
}

onTap('subtract', subtract)
onTap('clear', clearSign)
onTap('finish', finish)
