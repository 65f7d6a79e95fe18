/*
 * Holds the form with which a learner applies to restudy: a phone number, an exam region and a
 * picture as proof. `resign` checks them one after another, so the learner sees one complaint at a
 * time, and then hands them to `send`.
 */
import { ref } from 'vue'
import { useApplication } from '@/domain/agreement/restudy/useApplication'
import { waitsForUploads } from '@/domain/upload/useUploads'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { given } from '@/util/given'
import { phoneLength } from '@/util/phone'

export const resignModule = definePageModule('resignModule', (page) => {
  const { isBusy, deed, send } = useApplication(page)
  const mobile = ref('')
  const province = ref(given(page.query.province) ?? '')
  /** Holds at most one picture. */
  const proofs = ref<string[]>([])

  async function resign() {
    if (waitsForUploads()) return
    // Without a picture this is undefined, which the last check catches.
    const [imagePath] = proofs.value
    if (mobile.value.length !== phoneLength) return toast('请输入11位手机号码')
    if (!province.value) return toast('请选择考试地区')
    if (!imagePath) return toast('请添加报考证明')
    await send({ examArea: province.value, phonenumber: mobile.value, certificate: imagePath })
  }

  return { mobile, province, proofs, isBusy, deed, resign }
})
