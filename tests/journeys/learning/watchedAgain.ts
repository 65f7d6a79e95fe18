import { comeBack } from '../../browser/comeBack'
import { expect, journey, type Help } from '../../browser/journey'
import { playPage, playsAt, recordsPath, recordsSent } from '../../browser/steps/lesson'

const lastSeconds = `${playPage}?id=11102&moduleId=1110233&replay=0&playTime=115`
const storedLogs = /getLogByCourseId/

const mishaps: Record<string, (help: Help) => Promise<unknown>> = {
  'without a network': ({ page, expectError }) => {
    expectError(/ERR_INTERNET_DISCONNECTED/)
    return page.context().setOffline(true)
  },
  'when its record is lost': ({ page, expectError }) => {
    expectError(/ERR_FAILED/)
    return page.route(/addVideoLog/, (route) => route.abort(), { times: 1 })
  },
  'when a gateway answers': ({ school }) =>
    school.order({ path: recordsPath, lose: 'gateway', times: 1 }),
}

for (const [name, happen] of Object.entries(mishaps))
  journey(`A finished chapter that is finished again counts once more, ${name}`, async (help) => {
    const { page, open, see, signedIn, school } = help
    await signedIn()
    await open(lastSeconds)
    await see('已经全部播放完毕了哦')
    await recordsSent(school, 1)

    await open(lastSeconds)
    await playsAt(page, 1110233, 115)
    await happen(help)
    await see('已经全部播放完毕了哦')
    await page.waitForTimeout(500)
    const asked = page.waitForResponse(storedLogs)
    await page.context().setOffline(false)
    await comeBack(page)
    await asked
    await recordsSent(school, 2)
    // Whatever is still owed goes out before the page asks for its records.
    await Promise.all([page.waitForResponse(storedLogs), open(`${playPage}?id=11102`)])
    await see('已学100%')
    expect(await recordsSent(school, 2)).toMatchObject([{ playTime: 120 }, { playTime: 120 }])
  })
