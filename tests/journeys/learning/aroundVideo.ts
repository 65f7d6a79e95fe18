/*
 * Takes a learner through what surrounds a playing lesson: notes, questions with pictures,
 * handouts, sharing and downloads. Journeys sign in, open a page and act through the steps of
 * their `help`, then check the page itself or the request bodies that reached the school. Refusals
 * and held answers are set up before the tap that needs them, because an order made afterwards
 * could miss its request. Several journeys use the same text twice or fill a box once and send it
 * twice, so the order of steps is part of what they prove.
 */
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { pick } from '../../browser/pick'
import { courseInfoPath, coursePage } from '../../browser/steps/coursePage'
import { playPage, playsAt } from '../../browser/steps/lesson'
import { signIn } from '../../browser/steps/signIn'

journey('A note is kept with its second, and leads back to it', async (help) => {
  const { page, signedIn, open, see, tap, school } = help
  const notes = page.getByRole('tabpanel')
  await signedIn()
  await open()
  await tap('00:45')
  await playsAt(page, 1110121, 45)
  await tap('笔记')
  await see('我的笔记')
  // The `<` has to come back as typed, which it would not if the note were read as markup.
  await notes.getByRole('textbox').fill('a<b 要再看一遍')
  await tap('难点标记')

  const path = '/api-pro/school/member/courseNotes/add'
  // The order covers one request: the first save is refused, and the second, sent with Enter, gets
  // the usual answer.
  await school.order({ path, body: { code: 500, msg: '笔记保存失败' }, times: 1 })
  await tap('发表')
  await see('笔记保存失败')
  await notes.getByRole('textbox').press('Enter')
  await see('a<b 要再看一遍')
  // The box is emptied by the save that worked. After the refusal the text had to stay, since
  // nothing is typed again before Enter.
  expect(await notes.getByRole('textbox').inputValue()).toBe('')
  // Index 0 is the refused request, index 1 the one that was kept.
  const note = JSON.parse((await school.requests(path))[1]!.body)
  expect(note).toMatchObject({ courseId: 11101, moduleId: 1110121, isHard: '1' })
  // The video may have moved on since second 45, so the note's time has a lower bound but no exact
  // value.
  expect(note.notesTime).toBeGreaterThanOrEqual(45)

  // The time on a note also leads to another chapter: 01:15 is second 75 of 1110112, while 1110121
  // was playing.
  await tap('01:15')
  await playsAt(page, 1110112, 75)

  await tap('提问')
  await see('新大纲删掉的两章还需要看吗？')
  expect(await notes.getByText('立即跳转到此刻视频时间').count()).toBe(1)
})

journey('The same words can be saved as a note at another place', async (help) => {
  const { page, signedIn, open, see, gone, tap, school } = help
  const path = '/api-pro/school/member/courseNotes/add'
  const notes = page.getByRole('tabpanel')
  // Waits for the line with the current video time before sending, so the note is written with its
  // place on show.
  const write = async () => {
    await notes.getByRole('textbox').fill('必考')
    await see(/此刻视频时间为/)
    await tap('发表')
  }
  await signedIn()
  await open(`${playPage}?id=11101`)
  await playsAt(page, 1110121, 45)
  await tap('笔记')
  await write()
  await expect.poll(() => notes.getByText('必考', { exact: true }).count()).toBe(1)
  // The time line has to go after a save, or the wait in the second `write` would be met by the
  // old line.
  await gone(/此刻视频时间为/)
  await tap('01:15')
  await playsAt(page, 1110112, 75)
  // The text never reaches the school.
  await school.order({ path, status: 502, times: 1 })
  await write()
  await see(/502/)
  // The refused text is still in the box, so another tap sends it without typing. Together with
  // the first note, that makes two with the same words.
  await tap('发表')
  await expect.poll(() => notes.getByText('必考', { exact: true }).count()).toBe(2)
})

journey('An older answer does not remove a note that was just written', async (help) => {
  const { page, signedIn, open, see, gone, tap } = help
  const notes = page.getByRole('tabpanel')
  await signedIn()
  await open(`${playPage}?id=11101`)
  await playsAt(page, 1110121, 45)
  await tap('笔记')
  // Keeps back the course info that the return asks for, so that it arrives when the page already
  // knows more than it does.
  const letThrough = await hold(page, courseInfoPath, { heard: true, times: 1 })
  // Listening starts before the return, as the request could otherwise have gone out unnoticed.
  await Promise.all([page.waitForRequest(/course\/info/), comeBack(page)])
  await notes.getByRole('textbox').fill('必考')
  await notes.getByRole('textbox').blur()
  // Leaving the box hides the time line even with text in it, and the note can still be sent.
  await gone(/此刻视频时间为/)
  await tap('发表')
  // The note must be on the page before the held answer is let in. Otherwise the two would not
  // arrive in the order that matters here.
  await notes.getByText('必考', { exact: true }).waitFor()
  await letThrough()
  await see('必考')
})

journey('A question can have up to three pictures, and outlasts a sign-in', async (help) => {
  const { page, signedIn, open, see, gone, tap, school } = help
  const pane = page.getByRole('tabpanel')
  const addPicture = pane.getByRole('button', { name: '添加图片' })
  // Without a refresh token the 401 further down cannot be met by a silent renewal, so the learner
  // has to sign in again.
  await signedIn('xiaoman', { refresh_token: null })
  await open(`${playPage}?id=11102`)
  await tap('提问')
  await see('暂无提问')
  for (let count = 1; count <= 3; count++) {
    await pick(help, addPicture, 'a.png')
    // Each upload has to be finished before the next pick, or the count could not tell which one
    // is missing.
    await expect.poll(() => pane.getByLabel('删除图片').count()).toBe(count)
  }
  // With three pictures the way to add a fourth is gone.
  expect(await pane.getByText('添加图片').count()).toBe(0)
  await tap(pane.getByAltText('已上传的图片').first())
  await page.getByRole('dialog', { name: '图片预览' }).waitFor()
  // The back key closes the preview alone; the question pane and its pictures are still there for
  // the next tap.
  await page.goBack()
  await gone('1 / 3')
  await tap(pane.getByLabel('删除图片').first())
  await tap('发表')
  await see('请输入你的问题')
  await pane.getByRole('textbox').fill('这两张图有什么区别？')
  // The pictures add up to the two expected at the end: three were added, two are deleted, and one
  // more is uploaded below.
  await tap(pane.getByLabel('删除图片').first())
  const letThrough = await hold(page, '/api-pro/common/uploadIcon')
  await pick(help, addPicture, 'a.png')
  // While the upload is held, sending is put off with a notice, so the question does not leave
  // without its picture.
  await tap('发表')
  await see('正在上传，请稍候')
  await letThrough()
  await gone('上传中')

  // A new password on the computer has ended the sign-in, while a note is on its way.
  const remarks = '/api-pro/school/member/course'
  const letAnswer = await hold(page, `${remarks}Notes/add`, { heard: true, times: 1 })
  await tap('笔记')
  await pane.getByRole('textbox').fill('看图')
  await tap('发表')
  await school.order({ path: `${remarks}Question/add`, status: 401, times: 1 })
  await tap('提问')
  await tap('发表')
  await signIn(help)
  // The answer to the note arrives after the new sign-in and still has to empty the note's box.
  await letAnswer()
  await tap('笔记')
  await expect.poll(() => pane.getByRole('textbox').inputValue()).toBe('')
  await tap('提问')
  // Neither text nor pictures are entered again, so this tap works only if the draft outlasted the
  // sign-in.
  await tap('发表')

  await gone('暂无提问')
  await see('我的提问')
  await see('暂无回答')
  expect(await pane.getByLabel('查看图片').count()).toBe(2)
  // Pictures of a sent question can be viewed but not deleted; a delete button here would belong
  // to a draft that was not cleared.
  expect(await pane.getByLabel('删除图片').count()).toBe(0)
})

journey(
  'A handout is saved under its name, and a friend gets the page that offers the course',
  async (help) => {
    const { page, signedIn, open, see, tap } = help
    // Has to be in place before the page opens, so that the page finds this `share`. It leaves the
    // shared address on the body, where the journey can read it from outside.
    await page.addInitScript(() => {
      navigator.share = async (link) => void (document.body.dataset.shared = link?.url)
    })
    await signedIn()
    await open(`${playPage}?id=11101&canplay=1&moduleId=1110102&playTime=5`)
    await tap('查看讲义')
    await see('本套讲义包含以下4个资料')
    // Started before the tap and awaited after it, so that a quick download is not missed.
    const saving = page.waitForEvent('download')
    await tap(page.getByRole('button', { name: '查看', exact: true }).first())
    expect((await saving).suggestedFilename()).toBe('基础知识精讲讲义.pdf')
    await tap('关闭')

    await tap('分享')
    await tap('微信好友')
    // The shared address is that of the course page, not of the playing page that is open here.
    expect(await page.locator('body').getAttribute('data-shared')).toBe(
      `https://learn.example/mobile${coursePage}?id=11101&goodsId=511101&spread=1001&orgDeptId=697`,
    )
    await tap('预览发图')
    await help.at('/packages/course/views/shareCourse/shareCourse')
  },
)

journey('Inside a package, the package decides on downloads', async (help) => {
  const { page, signedIn, open, see, tap, at } = help
  await signedIn()
  await open(`${playPage}?id=11102`)
  await tap('下载视频')
  await see('购买7天内不能下载')

  // The same course, 11102, now reached through package 11501. The tap that was refused above
  // opens the download page, whose address carries both ids.
  await open('/packages/me/views/myCourse/mealInfo/mealInfo?courseId=11501')
  await tap(page.locator('.course', { hasText: '设施操作精讲' }))
  await tap('下载视频')
  await at('/packages/course/views/downloadPage/downloadCourse/downloadCourse')
  expect(page.url()).toContain('courseId=11501&selectCourseId=11102')
})
