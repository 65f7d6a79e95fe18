/*
 * Turns a scanned code or a typed name into a request to the root store. One busy flag covers both
 * requests, but not the scanning itself.
 */
import { ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { canScan, scanCode } from '@/platform/vendors/scan'
import { networkMessage } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { searchWord } from '@/util/plainText'

const wrongCode = '二维码错误，请扫描APP下载二维码!'

/** The organisation in the address that a school's code holds. */
export const organisationIn = (text: string) => /orgDeptId=([^&\s]*)/.exec(text)?.[1]

/** Binds the phone to a school, by its code or by its name. */
export function useBinding(name: Ref<string>) {
  const store = useRootStore()
  const isBusy = ref(false)

  // The flag is lowered after a rejection too, and the result or the error still reaches the
  // caller.
  async function busyWith<Result>(work: () => Promise<Result>) {
    isBusy.value = true
    return work().finally(() => (isBusy.value = false))
  }

  async function bindByCode() {
    if (!canScan()) return toast('当前设备无法扫码，请用搜索方式进入')
    // A scan that is rejected becomes undefined and ends without a message.
    const text = await scanCode().catch(() => undefined)
    if (text === undefined) return
    const orgDeptId = organisationIn(text)
    // Catches a missing parameter as well as an empty one.
    if (!orgDeptId) return toast(wrongCode)
    const found = await busyWith(() => store.getOrgInfo(orgDeptId))
    // Only an answer of exactly `false` is blamed on the code; another falsy result shows the
    // network message.
    if (!found) toast(found === false ? wrongCode : networkMessage)
  }

  async function bindByName() {
    const school = searchWord(name.value)
    if (!school) return toast('请输入网校平台名称！')
    await busyWith(() => store.getOrgName(school))
  }

  return { isBusy, bindByCode, bindByName }
}
