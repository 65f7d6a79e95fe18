/*
 * Holds the daily sign-in page's state: the cycle's days, the member's sign-in record and the
 * latest entries, which `load` fetches together. `goSign` sends the sign-in, opens the popup with
 * the points earned, counts the day locally and then reloads. If the answer is lost, the deed asks
 * the shop whether today is signed. The member's points live in the root store, so both loading
 * and signing pass them on to it.
 */
import { computed, ref } from 'vue'
import { getSignConfig, getSignList, postSignUser, setSignIntegral } from '@/domain/points/calls'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { onNewDay } from '@/platform/pages/moments'
import { doubtAbout } from '@/request/outcome/doubt'
import { loadable } from '@/request/load/loadable'
import { useDeed } from '@/request/outcome/useDeed'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'
import { $h } from '@/util/decimal'
import { oneAtATime } from '@/util/oneAtATime'
import { dayAfter, PrefixInteger } from './counting'

export const latestCount = 3

export const signModule = definePageModule('signModule', () => {
  const store = useRootStore()
  const days = loadable(getSignConfig, { initial: [], tells: false })
  const signInfo = loadable(postSignUser, { initial: {}, tells: false })
  const signList = loadable(() => getSignList({ page: 1, limit: latestCount }), {
    initial: [],
    read: ({ data }) => data?.list,
    tells: false,
  })
  /** Whether the popup is open, and the points that it announces. */
  const active = ref(false)
  const integral = ref(0)

  const sign_index = computed(() => Number(signInfo.content.signNum) || 0)
  const signCount = computed(() => {
    const { sumSignDay } = signInfo.content
    // An unknown total shows dashes instead of a misleading zero. A total of 12 gives the boxes 0,
    // 0, 1, 2.
    return sumSignDay === undefined ? [...'----'] : PrefixInteger(Number(sumSignDay) || 0, 4)
  })

  /**
   * Also updates the points in the member's record, which may have changed in a draw since it was
   * loaded.
   */
  async function loadSignInfo() {
    // Taken before the request, so the store can date these points by when they were asked for,
    // not by when the answer came.
    const asked = momentOfAsking()
    const hasCome = await signInfo.load()
    const integral = Number.parseInt(String(signInfo.content.integral))
    // A missing or unreadable value parses to `NaN` and is not passed on, so the points in the
    // store stay as they are.
    if (hasCome && !Number.isNaN(integral)) store.takeSums({ integral }, asked)
    return hasCome
  }

  async function load() {
    // The three requests run side by side, and the result is true only if all of them succeeded.
    const haveCome = await Promise.all([days.load(), loadSignInfo(), signList.load()])
    return haveCome.every(Boolean)
  }

  /** Shows today as signed until the shop's answer arrives. Leaves unknown values unknown. */
  function countToday(earned: number) {
    const { sumSignDay } = signInfo.content
    store.takeSums({ integral: $h.Add(store.userInfo.integral, earned) })
    // If the total is unknown this is `false`, and spreading `false` adds no fields. Otherwise a
    // total of 12 becomes 13, and on day 7 of a 7-day cycle `signNum` becomes 1.
    const counted = sumSignDay !== undefined && {
      sumSignDay: Number(sumSignDay) + 1,
      signNum: dayAfter(sign_index.value, days.content.length),
    }
    signInfo.fill({ isDaySign: true, ...counted })
  }

  // The signed mark holds for one day only, so a new day needs a new answer. Without a signed-in
  // member there is nothing to ask.
  onNewDay(() => store.isLogin && load())

  const deed = useDeed(doubtAbout<true>('dailySignIn'), {
    // The same call that loads the record also settles a doubt, since the record says whether
    // today is signed.
    ask: async () => (await postSignUser()).data?.isDaySign,
    ended: load,
    learnt(isSigned, isOwn) {
      if (isOwn) toast(isSigned ? '签到成功' : '签到未成功，请重试')
      if (isSigned) signInfo.fill({ ...signInfo.content, isDaySign: true })
      return load()
    },
  })

  // Runs one at a time, so a second tap cannot send another sign-in while the first is under way.
  const goSign = oneAtATime().alone(async () => {
    if (signInfo.content.isDaySign) return toast('您今日已签到!')
    const answer = await deed.send(true, setSignIntegral)
    // No answer means no known points, so neither the popup nor the local count may appear.
    if (!answer) return
    integral.value = Number(answer.data?.integral) || 0
    active.value = true
    countToday(integral.value)
    // Not awaited: the popup and the local count are already in place, and the reload replaces
    // them with the shop's figures in the background.
    void load()
  })

  return { days, signInfo, signList, sign_index, signCount, active, integral, deed, load, goSign }
})
