/*
 * Checks how watched time becomes records that are sent, kept on the phone and read back, with a
 * school service held in memory. `service` stores what arrives and can fail in several ways, while
 * `learner` moves a player's place and the fake clock together. The tests then compare what was
 * sent, what was stored and what `getVideoLogs` or `knownPlaces` return. `scope` and `courseId`
 * are shared and renewed before each test, so `learner` must be called inside one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, shallowRef, type EffectScope } from 'vue'
import type { SentVideoLog, VideoLog } from './videoLog'
import { sendOwed } from '@/request/owed'
import { useRootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { getVideoLogs } from './getVideoLogs'
import { knownPlaces } from './places'
import { useWatching } from './useWatching'

let scope: EffectScope
let courseId = 0
beforeEach(async () => {
  await startPhone({ userInfo: { userId: 7 }, token: 't' })
  // Only intervals are faked. Promises, `setTimeout` and `Date` run as usual, so awaited requests
  // finish without moving the clock.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  scope = effectScope()
  // Places and accepted records are told apart by course, so a new number keeps one test's
  // leftovers out of the next.
  courseId++
})
afterEach(() => {
  // Stopping a scope twice does nothing, so a test may already have stopped it.
  scope.stop()
  vi.useRealTimers()
})

/** Creates a row for each record without an id, like the real service. */
function service() {
  const state = {
    network: 'up',
    records: [] as SentVideoLog[],
    rows: [] as SentVideoLog[],
    /** What the service lists, if that is older than its rows. */
    listed: undefined as SentVideoLog[] | undefined,
    /** It does not answer a record with its row. */
    isTerse: false,
  }
  answerWith(({ method, body }) => {
    // 'down' fails reading and writing alike. The other two states fail only writes: 'loses
    // records' before anything is stored, 'loses answers' once the row is in place.
    if (state.network === 'down') throw new Error('No network')
    if (method === 'GET') return { code: 200, data: state.listed ?? state.rows }
    if (state.network === 'loses records') throw new Error('No answer')
    const sent = body as unknown as SentVideoLog
    const row = { ...sent, id: sent.id ?? state.rows.length + 1 }
    state.records.push(sent)
    // The new row replaces its predecessor whole and comes first. Nothing is merged, so an earlier
    // place survives only if the record that was sent carries it.
    state.rows = [row, ...state.rows.filter(({ id }) => id !== row.id)]
    if (state.network === 'loses answers') throw new Error('No answer')
    return { code: 200, data: state.isTerse ? undefined : row }
  })
  return state
}

function learner() {
  // `memberId` is read once, so signing in or out later leaves the lesson with whoever began it.
  // Tests change the other fields between stretches.
  const chapter = { courseId, memberId: useRootStore().uid, moduleId: 5, initialTime: 120 }
  const logs = shallowRef<VideoLog[]>([])
  const watching = scope.run(() => useWatching(() => chapter, logs))!
  let currentTime = 120
  watching.played()
  // Reports a place, then moves the clock by 250 ms. `watch(5, 2)` makes 20 reports, 0.5 apart:
  // ten seconds of video in five of time. Speed 0 is a stall.
  function watch(seconds: number, speed = 1) {
    for (let quarter = 0; quarter < seconds * 4; quarter++) {
      currentTime += speed / 4
      watching.reported({ currentTime, duration: 600.4 })
      vi.advanceTimersByTime(250)
    }
  }
  return { ...watching, chapter, logs, watch }
}

test('Seconds count while the video moves: not in a stall, a pause or a jump', async () => {
  const { records } = service()
  const { watch, played, paused, addLearningRecord } = learner()
  watch(10)
  watch(30, 0)
  watch(1, 100)
  paused()
  vi.advanceTimersByTime(20_000)
  played()
  watch(5, 2)
  await addLearningRecord()
  // The place is 120 + 10 + 100 + 10 = 240, but the video moved during only 10 + 1 + 5 = 16
  // seconds.
  expect(records).toMatchObject([
    { memberId: 7, initialTime: 120, playTime: 240, totalTime: 600, countTimePlay: 16 },
  ])
})

test('Of a player that reports once a second, sometimes late, every second counts', async () => {
  const { records } = service()
  const { reported, addLearningRecord } = learner()
  for (let second = 1; second <= 30; second++) {
    const isLate = second % 3 === 2
    // Second 2 reports nothing, and second 3 then gives places 2 and 3 at one moment. Neither the
    // gap nor the double report may change the count.
    if (second % 3 === 0) reported({ currentTime: second - 1, duration: 600 })
    if (!isLate) reported({ currentTime: second, duration: 600 })
    vi.advanceTimersByTime(1000)
  }
  await addLearningRecord()
  expect(records).toMatchObject([{ playTime: 30, countTimePlay: 30 }])
})

test('Overlapping records split the seconds between them and make one row', async () => {
  const school = service()
  const { watch, addLearningRecord, logs } = learner()
  watch(10)
  // Not awaited, so that the next 5 seconds are watched while both calls are still under way.
  const sends = [addLearningRecord(), addLearningRecord()]
  watch(5)
  await Promise.all([...sends, addLearningRecord()])
  watch(2)
  await addLearningRecord()
  expect(school.records.reduce((sum, { countTimePlay }) => sum + countTimePlay, 0)).toBe(17)
  // A single row means that the later records took up the id given to the first.
  expect(school.rows).toHaveLength(1)
  expect(logs.value).toMatchObject([{ id: 1, playTime: 137 }])
})

test('Stretches without a network show at once, and become one record later', async () => {
  const school = service()
  const { watch, addLearningRecord, chapter, logs } = learner()
  school.network = 'down'
  watch(30)
  await addLearningRecord()
  chapter.initialTime = 150
  watch(30)
  await addLearningRecord()
  expect(logs.value).toMatchObject([{ playTime: 180, playProcess: 30 }])

  school.network = 'up'
  // `getVideoLogs` sends what is owed before it asks for the list, so the row already has its id.
  // The joint record keeps the first start, 120, and adds up 30 + 30 seconds.
  expect(await getVideoLogs(courseId)).toMatchObject([{ id: 1, playTime: 180 }])
  expect(school.records).toMatchObject([{ initialTime: 120, playTime: 180, countTimePlay: 60 }])
})

test('A record whose answer was lost is not sent again, and the next one uses its id', async () => {
  const school = service()
  const { watch, addLearningRecord } = learner()
  school.network = 'loses answers'
  watch(10)
  await addLearningRecord()
  school.network = 'up'
  watch(5)
  await addLearningRecord()
  // Row 1 was stored before its answer failed. Sending that stretch again would count its 10
  // seconds twice.
  expect(school.records.map(({ id, countTimePlay }) => [id, countTimePlay])).toEqual([
    [undefined, 10],
    [1, 5],
  ])
})

test.each(['down', 'loses records', 'loses answers'])(
  'A chapter that is watched to the same place again counts once more, when the network %s',
  async (network) => {
    const school = service()
    // Both visits go from 120 to 130, the second in half the time. An equal place is therefore no
    // proof that a record has arrived.
    for (const [now, seconds, speed] of [
      ['up', 10, 1],
      [network, 5, 2],
    ] as const) {
      const { watch, addLearningRecord } = learner()
      school.network = now
      watch(seconds, speed)
      await addLearningRecord()
    }
    school.network = 'up'
    await sendOwed(`course/${courseId}`)
    expect(school.records).toMatchObject([
      { playTime: 130, countTimePlay: 10 },
      { playTime: 130, countTimePlay: 5 },
    ])
  },
)

/** Its saved file, or the school's video of 600 seconds, may lack the titles of the other. */
test.each([586, 600, 614])(
  'A chapter that was finished at second %i stays finished when it is played again, even after a refusal',
  async (end) => {
    const reached = { id: 3, playProcess: 100, maxPlayProcess: 100, playEnd: 1 }
    const stored = { ...reached, moduleId: 5, playTime: end, totalTime: end }
    answerWith(({ method }) =>
      method === 'GET'
        ? { code: 200, data: [{ moduleId: 4 }, stored] }
        : { code: 500, msg: '维护中' },
    )
    // The player's video lasts 600 seconds, so 586 and 614 differ by 14, within the 15 that
    // `isInSameVideo` allows. `placeAfter` then keeps the end.
    const { watch, addLearningRecord } = learner()
    watch(30)
    await addLearningRecord()
    expect(await getVideoLogs(courseId)).toMatchObject([reached, { moduleId: 4 }])
  },
)

test('A record does not set back a place that another device has reached meanwhile', async () => {
  const school = service()
  const { watch, addLearningRecord } = learner()
  watch(10)
  await addLearningRecord()
  // The phone has seen 130 and goes on to 140. It must send 600 itself, since the service
  // overwrites the row.
  school.rows = [{ ...school.rows[0]!, playTime: 600 }]
  watch(10)
  await addLearningRecord()
  expect(school.rows).toMatchObject([{ id: 1, playTime: 600, countTimePlay: 10 }])
})

test('A service that lists records late sets nobody back, and gets no second row', async () => {
  const school = service()
  const { watch, addLearningRecord } = learner()
  watch(30)
  school.listed = []
  await addLearningRecord()
  expect(await getVideoLogs(courseId)).toMatchObject([{ id: 1, playTime: 150 }])

  const again = learner()
  again.watch(10)
  await again.addLearningRecord()
  // This visit only reached 130. Both the id and the 150 come from the accepted record, as the
  // list is still empty.
  expect(school.rows).toMatchObject([{ id: 1, playTime: 150, countTimePlay: 10 }])

  // Since then, another device has gone further, and on to the next lesson.
  const next = { ...school.rows[0]!, id: 2, moduleId: 6 }
  school.listed = [next, { ...school.rows[0]!, playTime: 600 }]
  // Place 600 is beyond the accepted 150, so `withAccepted` takes the record as listed. Adding it
  // again would put chapter 5 before 6.
  expect(await getVideoLogs(courseId)).toMatchObject([{ moduleId: 6 }, { playTime: 600 }])
})

test('The lesson heard last comes first, also after two records of the former one at one place', async () => {
  service()
  for (const [moduleId, seconds] of [
    [5, 30],
    [5, 10],
    [6, 10],
  ] as const) {
    const { watch, chapter, addLearningRecord } = learner()
    chapter.moduleId = moduleId
    watch(seconds)
    await addLearningRecord()
  }
  // The first record of chapter 5 matches no listed row any more, as the second replaced it at the
  // same place. It is left out because a later record is listed; otherwise chapter 5 would move to
  // the front.
  expect(await getVideoLogs(courseId)).toMatchObject([{ moduleId: 6 }, { moduleId: 5 }])
})

test('Of two records of a lesson the one that got further counts, in the place of the latest', async () => {
  const school = service()
  const rows = [
    { id: 5, moduleId: 7, playTime: 20, totalTime: 600 },
    { id: 4, moduleId: 5, playTime: 30, totalTime: 600 },
    { id: 3, moduleId: 6, playTime: 30, totalTime: 600 },
    { id: 2, moduleId: 7, playTime: 900, totalTime: 900, playEnd: 1 },
    { id: 1, moduleId: 5, playTime: 600, totalTime: 600, playEnd: 1 },
    { id: 0, moduleId: 6, playTime: 90, totalTime: 600 },
  ]
  school.listed = rows as SentVideoLog[]
  // Chapter 7 keeps id 5, since 600 and 900 seconds are different videos. Chapter 5 takes the
  // finished id 1 and chapter 6 the further id 0, each in the position of its latest row.
  expect((await getVideoLogs(courseId))?.map(({ id }) => id)).toEqual([5, 1, 0])
})

test('A record counts at once, even if the service neither lists nor returns it yet', async () => {
  const school = service()
  Object.assign(school, { listed: [], isTerse: true })
  const { watch, addLearningRecord } = learner()
  watch(30)
  await addLearningRecord()
  expect(await getVideoLogs(courseId)).toMatchObject([{ moduleId: 5, playTime: 150 }])
})

test('The place in a former video of a lesson does not count for the new one', async () => {
  const school = service()
  const { watch, addLearningRecord, logs } = learner()
  school.rows = [{ id: 3, moduleId: 5, playTime: 900, totalTime: 900 } as SentVideoLog]
  logs.value = (await getVideoLogs(courseId)) as VideoLog[]
  watch(30)
  const adding = addLearningRecord()
  // Checked before the answer arrives. Lengths 900 and 600 are too far apart for one video, so the
  // place is 150 and not 900, and 150 of 600 is 25 percent.
  expect(logs.value).toMatchObject([{ playTime: 150, playProcess: 25 }])
  await adding
  expect(school.rows).toMatchObject([{ id: 3, playTime: 150 }])
  expect(knownPlaces(courseId)).toMatchObject([{ playTime: 150, playProcess: 25 }])
})

test('The learning time of a signed-out member waits for that member only', async () => {
  const { records } = service()
  const { watch, addLearningRecord } = learner()
  watch(10)
  // The stretch belongs to member 7, so neither adding nor sending may pass it on while 8 is
  // signed in.
  useRootStore().setUserInfo({ userId: 8 })
  await addLearningRecord()
  await sendOwed(`course/${courseId}`)
  expect(records).toEqual([])

  useRootStore().setUserInfo({ userId: 7 })
  await sendOwed(`course/${courseId}`)
  expect(records).toMatchObject([{ memberId: 7, countTimePlay: 10 }])
})

test('A lesson that a guest has started is not recorded for the next member', async () => {
  const { records } = service()
  useRootStore().setUserInfo()
  const { watch, addLearningRecord } = learner()
  watch(10)
  useRootStore().setUserInfo({ userId: 7 })
  watch(10)
  await addLearningRecord()
  expect(records).toEqual([])
  expect(knownPlaces(courseId)).toEqual([])
})

test('Each chapter gets its own seconds, the last when the page closes', async () => {
  const { records } = service()
  const { watch, chapter } = learner()
  watch(10)
  chapter.moduleId = 6
  watch(4)
  scope.stop()
  await sendOwed(`course/${courseId}`)
  // Sorted, because the order in which the two records arrive does not matter here.
  expect(records.map(({ moduleId, countTimePlay }) => [moduleId, countTimePlay]).sort()).toEqual([
    [5, 10],
    [6, 4],
  ])
})
