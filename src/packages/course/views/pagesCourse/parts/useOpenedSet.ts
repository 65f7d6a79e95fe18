/*
 * Takes a tapped set from the shelves to its files, and from there to a download, a claim or a
 * purchase. `lookPagesFiles` first settles whether a payment is still being processed and which
 * SKU is for sale, and only then fills `opened`, which the file list and `toPay` read. Ownership
 * is asked through `isOwned`, and `loadData` renews the shelves when it may have changed.
 */
import { onScopeDispose, ref } from 'vue'
import { useClaim } from '@/domain/course/claimCourse'
import { isFree } from '@/domain/course/courseRules'
import { useMaterialOpener } from '@/domain/learning/handouts/useMaterialOpener'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { buyOne, singleSkuOf } from '@/domain/shop/checkout/singleSku'
import { tellOpening } from '@/domain/shop/payment/tellOpening'
import { underMask } from '@/platform/underMask'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import type { Failure } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { getPagesFiles, type HandoutFile, type HandoutSet } from './pagesCourseApi'
import { fileUrl } from './setRules'
import type { Shelves } from './useShelves'

/** The set that the learner has opened, and how they get its files. */
export function useOpenedSet({ loadData, isOwned, isSold, openingOf }: Shelves) {
  const store = useRootStore()
  /** Kept in one record, so that a set is never ordered with another one's SKU. */
  const opened = ref<{ set: HandoutSet; attrValueId?: number }>()
  /** The last set that the learner tapped, while the shop is looking for its SKU. */
  const awaited = ref<HandoutSet>()
  const popupFiles = ref(false)
  const popupKefu = ref(false)
  const pageslists = loadable(() => getPagesFiles({ courseId: opened.value?.set.courseId }, silent))
  const openMaterial = useMaterialOpener()
  let latestTap = 0
  // Makes a lookup that is still running outdated once the page is gone, so it neither opens the
  // popup nor reports a failure.
  onScopeDispose(() => latestTap++)

  // Asks the school again about a set that was paid for: if it is the member's by now, the shelves
  // reload, otherwise the learner is told why they have to wait.
  async function renew(set: HandoutSet, why: Failure) {
    if (await isOwned(set)) await loadData()
    else tellOpening(why)
  }

  async function lookPagesFiles(set: HandoutSet) {
    const tap = ++latestTap
    awaited.value = set
    try {
      const opening = openingOf(set)
      // Without `await`, a rejection from `renew` would escape the `catch` below.
      if (opening) return await renew(set, opening)
      // Sets that are owned, free or not sold in the app need no SKU, so they open without asking
      // the shop.
      const isForSale = isSold(set) && !set.userId && !isFree(set)
      const attrValueId = isForSale ? await singleSkuOf(set.goodsId ?? '') : undefined
      // If the learner taps A and then B, A's slower answer ends here and cannot replace B.
      if (tap !== latestTap) return
      opened.value = { set, attrValueId }
      void pageslists.load({ clear: true })
      popupFiles.value = true
    } catch (reason) {
      if (tap === latestTap) tellFailure(reason)
    } finally {
      if (tap === latestTap) awaited.value = undefined
    }
  }

  async function downurl(file: HandoutFile) {
    // Counts the download on the row itself, without a reload. `Number` matters because the count
    // may be text: "7" becomes 8, not "71".
    if (await openMaterial(file.materialId, { name: file.materialName, link: fileUrl(file) }))
      file.downnum = Number(file.downnum ?? 0) + 1
  }

  const { claiming, isClaiming, claimCourse } = useClaim('handouts', {
    isOwned,
    claimed() {
      popupKefu.value = true
      void loadData()
    },
    declined: () => void loadData(),
  })

  async function getFree({ courseId, freeGetStatus }: HandoutSet) {
    if (freeGetStatus == 1 || isClaiming.value) return
    await claimCourse(courseId)
    popupFiles.value = false
  }

  /** After paying, a learner may be back before the list that says the set is theirs. */
  const toPay = oneAtATime().alone(async () => {
    // Read once before the wait, so that set and SKU still belong together if another set is
    // opened meanwhile.
    const { set, attrValueId } = opened.value!
    // A check that fails counts as not owned, so it does not stop the purchase.
    const ask = () => isOwned(set).catch(() => false)
    // Marks the row as owned, so a later tap on it skips the SKU lookup.
    if (await underMask('加载中', ask, { after: 300 })) set.userId = store.uid
    else if (popupFiles.value) {
      // Reached only if the popup is still open after the check: closing it meanwhile cancels the
      // order.
      popupFiles.value = false
      await buyOne(set.goodsId!, attrValueId)
    }
  })

  return {
    opened,
    awaited,
    popupFiles,
    popupKefu,
    pageslists,
    lookPagesFiles: membersOnly(lookPagesFiles),
    downurl,
    claiming,
    getFree,
    toPay: membersOnly(toPay),
  }
}
