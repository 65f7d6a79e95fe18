/*
 * Holds the form for studying again and sends it. The page's query fills in name, ID number and
 * region, while the mobile number and the pictures start empty. The computed values tell when the
 * form can go out, and resign checks the signer before it hands the application to useApplication.
 */
import { computed, ref } from 'vue'
import { useApplication } from '@/domain/agreement/restudy/useApplication'
import { mistakeInSigner } from '@/domain/agreement/signer'
import { waitsForUploads } from '@/domain/upload/useUploads'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { given } from '@/util/given'
import { idNumberText } from '@/util/idNumber'

export const resignModule = definePageModule('resignModule', (page) => {
  const { query } = page
  const { isBusy, deed, send } = useApplication(page)
  const personName = ref(query.name ?? '')
  const mobile = ref('')
  const cardNumber = ref(given(query.cardNumber) ?? '')
  // The order matters, because examArea takes the first name as the province. With a province and
  // a city but no district, examArea stays empty and nothing can be sent.
  const region = ref([query.province, query.city, query.area].map((name) => given(name) ?? ''))
  const imageArray = ref<string[]>([])

  /** The province, once the whole region is known. */
  const examArea = computed(() => (region.value.every(Boolean) ? region.value[0]! : ''))
  const maySend = computed(() => examArea.value !== '' && imageArray.value.length > 0)
  const isFilled = computed(
    () => maySend.value && [personName, mobile, cardNumber].every(({ value }) => value.trim()),
  )

  async function resign() {
    if (waitsForUploads() || !maySend.value) return
    // The ID number is converted before the check, so the value that is checked is also the value
    // that is sent.
    const signer = { phonenumber: mobile.value, cardNumber: idNumberText(cardNumber.value) }
    const mistake = mistakeInSigner(signer)
    if (mistake) return toast(mistake)
    await send({
      ...signer,
      examArea: examArea.value,
      certificate: imageArray.value.join(','),
    })
  }

  return {
    personName,
    mobile,
    cardNumber,
    region,
    examArea,
    imageArray,
    isFilled,
    isBusy,
    deed,
    resign,
  }
})
