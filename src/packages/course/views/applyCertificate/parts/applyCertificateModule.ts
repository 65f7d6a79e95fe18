/*
 * Fills in and sends the application for a certificate of learning. `load` asks for the
 * applicant's details and the subjects' hours side by side, and the subjects load again when the
 * school's majors change. `apply` tidies and checks the input, makes sure that the subjects are
 * there, saves, and keeps the same data for the page that creates the certificate.
 */
import { computed, reactive, ref, watch } from 'vue'
import { keepApplicant, type Applicant, type SubjectRow } from '@/domain/certificate/applicant'
import { toast } from '@/platform/feedback'
import { definePageModule, navigateTo, topPage } from '@/platform/pages'
import { quiet, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { isAnswered, loadable, nothingToAsk } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { idNumberText } from '@/util/idNumber'
import { oneAtATime } from '@/util/oneAtATime'
import { nameText } from '@/util/personName'
import {
  selectProofLearningMemberInfo,
  sendQuestion,
  updateProofLearningMemberInfo,
} from './applyCertificateApi'
import { mistakeInApplicant } from './mistakeInApplicant'

export const majorList = [{ id: '1', label: '消防设施操作员' }]

/**
 * Picks these four fields and drops the rest of an answer. Gaps become empty text, which the
 * checks below treat as not filled in.
 */
const memberOf = (known?: Partial<Applicant>) => ({
  name: known?.name ?? '',
  userId: known?.userId ?? '',
  phoneNumber: known?.phoneNumber ?? '',
  cardNumber: known?.cardNumber ?? '',
})

const rowOf = (row: Partial<SubjectRow>): SubjectRow => ({
  majorName: row.majorName ?? '',
  classHours: row.classHours ?? 0,
  pass: row.pass ?? '',
})

export const applyCertificateModule = definePageModule('applyCertificateModule', (page) => {
  const store = useRootStore()
  const member = reactive(memberOf())
  const majorId = ref(majorList[0]!.id)
  const { isBusy, alone } = oneAtATime()

  // Undefined while the current major has no children. Then there is nothing to ask for.
  const subjectIds = () => store.curMajor.children?.map(({ value }) => value)
  const subjects = loadable(
    async () => {
      const subjectIdList = subjectIds()
      return subjectIdList
        ? sendQuestion({ userId: store.uid, subjectIdList }, silent)
        : nothingToAsk()
    },
    { initial: [], read: ({ data }) => data?.map(rowOf), about: () => [store.uid] },
  )
  // On a first start, the school's majors arrive after the page has opened.
  watch(
    () => subjectIds()?.join(),
    () => store.isLogin && subjects.load({ clear: true }),
  )

  async function loadMember() {
    const answer = await selectProofLearningMemberInfo({ userId: store.uid }, quiet)
    // After a failure the form stays as it is, and the learner can still fill it in by hand.
    if (!isGood(answer) || !answer.data) return
    // Keep what the learner typed before the answer came.
    const typed = Object.entries(member).filter(([, value]) => value)
    // Later sources win. If the learner typed a name and the answer brings a name and a phone
    // number, the typed name stays and the phone number is filled in.
    Object.assign(member, memberOf(answer.data), Object.fromEntries(typed))
  }

  const isSpecialtyApply = computed(() => !member.name || !member.phoneNumber || !member.cardNumber)

  async function apply() {
    // Written back to the form, so that the learner sees the same text that is checked and sent.
    member.name = nameText(member.name)
    member.cardNumber = idNumberText(member.cardNumber)
    const mistake = mistakeInApplicant(member)
    if (mistake) return toast(mistake)
    // Without the subjects, the certificate would show no hours at all.
    if (!isAnswered(subjects) && !(await subjects.load()))
      return subjects.failure && tellFailure(subjects.failure)
    const { id, label } = majorList.find(({ id }) => id === majorId.value)!
    // Uses `||`, because an unknown `userId` is empty text, which `??` would keep.
    const userId = member.userId || store.uid || ''
    const dataInfo = {
      ...member,
      userId,
      majorId: id,
      majorName: label,
      subjectList: subjects.content,
    }
    const isSaved = isGood(await updateProofLearningMemberInfo(dataInfo, quiet))
    // The learner may have left while the data was being saved. Then nothing is kept and no other
    // page opens.
    if (!isSaved || topPage() !== page) return
    keepApplicant(dataInfo)
    await navigateTo('/packages/course/views/createCertificate/createCertificate')
  }

  const load = () => Promise.all([loadMember(), subjects.load()])
  return { member, majorId, subjects, isSpecialtyApply, isBusy, load, onApply: alone(apply) }
})
