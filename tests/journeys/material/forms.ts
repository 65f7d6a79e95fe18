/*
 * Fills in the school's material forms the way a learner would and checks what is stored. The
 * first journey goes through the kinds of field and compares the saved JSON with what was entered,
 * including a save that the school refuses. The others cover definitions that are damaged or come
 * from the address, and the question asked before entered text is thrown away. The forms are
 * opened from the list, which `open` loads with an id.
 */
import { expect, journey } from '../../browser/journey'
import { pick } from '../../browser/pick'

const list = '/packages/material/materialList/materialList'
const service = '/api-pro/school/member/material'

journey(
  'A form of all twelve kinds is saved, complete only when nothing is empty',
  async (help) => {
    const { page, open, tap, see, gone, fill, at, signedIn, school } = help
    const row = (name: string) => page.getByRole('group', { name })
    // Opens the picker of one row and taps its buttons in turn. Waiting for the first of them to
    // vanish makes sure that the picker has closed before the next row is touched. A range takes
    // two steps: one for its start and one for its end.
    async function choose(name: string, ...steps: string[]) {
      await tap(row(name).getByRole('button'))
      for (const step of steps) await tap(step)
      await gone(steps[0]!)
    }
    // Pickers confirmed without a turn take today or the present time, so the time is fixed to
    // make the saved values predictable. It has to be set before the page opens.
    await page.clock.setFixedTime('2027-05-01T09:30:00+08:00')
    await signedIn()
    await open(`${list}?id=1`)
    await tap('消防设施操作员考试报名表')
    // The name is typed key by key, as on a real keyboard, and its space is dropped: it is saved
    // as LinMan.
    await page.getByPlaceholder('请输入姓名').pressSequentially('Lin Man')
    await fill('请输入手机号码', '123')
    const phone = page.getByPlaceholder('请输入手机号码')
    // The lower window lets the phone field scroll out at the top, where its y is negative. The
    // refused submit then has to bring the faulty field back into view, not just name the mistake.
    await page.setViewportSize({ width: 390, height: 600 })
    await row('备注').scrollIntoViewIfNeeded()
    expect((await phone.boundingBox())!.y).toBeLessThan(0)
    await tap('提交')
    await see('手机号码格式不正确')
    await expect.poll(async () => (await phone.boundingBox())!.y).toBeGreaterThan(0)
    await page.setViewportSize({ width: 390, height: 844 })
    // The country code and the spaces are taken off, so 13800138000 is saved.
    await fill('请输入手机号码', '+86 138 0013 8000')
    await tap('男')
    await tap(row('出生日期').getByRole('button'))
    // The wheel has a long way to turn from today to that date.
    await page
      .getByRole('dialog')
      .getByText('1965', { exact: true })
      .evaluate((year: HTMLElement) => year.click())
    await tap('确定')
    await gone('确定')
    await choose('最高学历', '确定')
    await choose('考点', '长沙市', '岳麓区鉴定站')
    await tap('实操')
    await tap('理论')
    // The first save is sent while several fields are still empty, and it is refused once. The
    // form has to stay open with its contents, since the journey goes on filling it in.
    await school.order({
      path: `${service}/save`,
      body: { code: 500, msg: '请稍后再试' },
      times: 1,
    })
    await tap('提交')
    await see('请稍后再试')

    await choose('可参训日期', '下一步', '确定')
    await choose('方便联系时段', '下一步', '确定')
    await choose('预计到达时间', '确定')
    // A picture opens in a preview inside the page, whereas the PDF opens as a download. The
    // second upload takes the place of the first, so only the PDF is saved.
    await pick(help, row('学历证明').getByText('+上传'), '毕业证.png')
    await tap('毕业证.png')
    await tap(page.getByRole('dialog', { name: '图片预览' }))
    await pick(help, row('学历证明').getByText('+上传'), '毕业证.pdf')
    const opening = page.waitForEvent('download')
    await tap('毕业证.pdf')
    await opening
    await gone(/加载中/)
    // Each picture has to appear before the next is picked. After the sixth, a further tap brings
    // up the limit and no file chooser.
    for (const place of [0, 1, 2, 3, 4, 5]) {
      await pick(help, row('证件照片').getByText('+上传'), 'a.png')
      await page.getByAltText('已上传的图片').nth(place).waitFor()
    }
    await tap(row('证件照片').getByText('+上传'))
    await see('最多上传6张')
    await fill('点击输入', '周末有空')
    await tap('提交')
    await see('提交成功')
    await at(list)

    // The refused request is listed as well. It went out with status 1 because fields were empty,
    // and the one after it with status 2 because none were.
    const saved = (await school.requests(`${service}/save`)).map(({ body }) => JSON.parse(body))
    expect(saved).toMatchObject([
      { materialStatus: 1 },
      { materialStatus: 2, id: 601, dataType: 1 },
    ])
    // Only the year of birth was turned, so month and day come from the fixed date. `resit` was
    // not touched and is saved with 0.
    expect(JSON.parse(saved[1].formJson)).toEqual({
      name: 'LinMan',
      phone: '13800138000',
      sex: '1',
      birthday: '1965-05-01',
      education: 0,
      site: 11,
      subjects: ['0', '1'],
      resit: 0,
      days: ['2027-05-01', '2027-05-01'],
      hours: ['09:30:00', '09:30:00'],
      arrival: '09:30:00',
      diploma: expect.stringMatching(/毕业证\.pdf$/),
      photos: Array(6).fill(expect.stringMatching(/a\.png$/)),
      remark: '周末有空',
    })
  },
)

journey('A broken form does not affect others, and a form survives a reload', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const formOf = (label: string) => [{ __config__: { tagIcon: 'input', label }, __vModel__: 'a' }]
  // This field has neither a label nor a key to save under. It must not keep the field beside it
  // from showing.
  const nameless = { __config__: { tagIcon: 'radio' }, __slot__: { options: [{ value: 1 }] } }
  // The first definition breaks off in the middle of its JSON and cannot be parsed. Its fault has
  // to stay with that one form.
  const data = [
    { pname: '损坏的表', content: '{"fields":[' },
    { pname: '完好的表', content: JSON.stringify({ fields: [...formOf('A&B=C'), nameless] }) },
  ]
  await signedIn()
  // The slash in the id must reach the school encoded. Left as it is, it would split the path and
  // miss this order.
  await school.order({ path: `${service}/a%2Fb`, body: { code: 200, data } })
  await open(`${list}?id=a/b`)
  await tap('损坏的表')
  await tap('返回上一页')
  await tap('完好的表')
  await see('A&B=C')
  // The address ends in the page's name and carries no form, so what shows after the reload has to
  // come from somewhere else.
  expect(page.url()).toMatch(/material$/)
  await page.reload()
  await see('A&B=C')

  // A form can also be handed over in the address, as encoded JSON. This way in does not pass
  // through the list.
  const item = encodeURIComponent(JSON.stringify({ formData: formOf('来自地址') }))
  await open(`/packages/material/material?item=${item}`)
  await see('来自地址')
})

journey('Going back asks before it discards a filled-in form', async (help) => {
  const { page, open, tap, see, gone, fill, at, signedIn } = help
  const question = '填写的内容还没有提交，确定离开吗？'
  await signedIn()
  await open(`${list}?id=1`)
  await tap('证书邮寄信息')
  // The first visit leaves the form empty, and going back from it must not ask anything. The field
  // is awaited so that the form is really open by then.
  await page.getByPlaceholder('请输入收件人').waitFor()
  await tap('返回')
  await tap('证书邮寄信息')
  await fill('请输入收件人', '林小满')
  await tap('返回')
  await tap('继续填写')
  await gone(question)
  // The phone's own back key asks too, and a second press closes the question.
  await page.goBack()
  await see(question)
  await page.goBack()
  await gone(question)
  expect(await page.getByPlaceholder('请输入收件人').inputValue()).toBe('林小满')
  await tap('返回')
  await tap('离开')
  await at(list)

  await open('/packages/me/views/myInvoice/myInvoice')
  await tap(page.getByText('发票申请').first())
  await fill('请输入姓名', '林小满')
  await page.goBack()
  // Here going back only closes the invoice form and asks nothing, because the text is kept and is
  // there again when the form opens.
  await gone('申请发票')
  await tap(page.getByText('发票申请').first())
  expect(await page.getByPlaceholder('请输入姓名').inputValue()).toBe('林小满')
  await tap('关闭')
  // There is no page below this one.
  await page.goBack()
  await see(question)
})
