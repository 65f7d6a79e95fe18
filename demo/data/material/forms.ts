/**
 * Describes two forms as data: `field` makes one entry, the lists below gather entries, and `form`
 * turns a list into JSON text for `formsOf` to hand out. Anything in `more` is spread last, so it
 * can add to an entry or replace parts of it. What members send back is kept apart, in the
 * `filledForms` map in memory.
 */
const field = (
  tagIcon: string,
  name: string,
  label: string,
  required: boolean,
  more: object = {},
) => ({
  __config__: { tagIcon, label, required },
  __vModel__: name,
  placeholder: `${['input', 'textarea'].includes(tagIcon) ? '请输入' : '请选择'}${label}`,
  ...more,
})

/**
 * A label's position is its value: '女 男' gives 女 0 and 男 1, so reordering labels changes what an
 * answer means.
 */
const options = (labels: string) => ({
  __slot__: { options: labels.split(' ').map((label, value) => ({ label, value })) },
})

/**
 * The sites of city 1 get 10, 11 and so on. An eleventh would get 20, which is the first site of
 * city 2.
 */
const city = (label: string, value: number, sites: string[]) => ({
  label,
  value,
  children: sites.map((site, place) => ({ label: site, value: value * 10 + place, children: [] })),
})

/**
 * This `__config__` replaces the whole one from `field`, so the icon and label are repeated. The
 * pattern is a string because JSON cannot hold a RegExp.
 */
const phone = {
  ...field('input', 'phone', '手机号码', true),
  __config__: {
    tagIcon: 'input',
    label: '手机号码',
    required: 1,
    regList: [{ pattern: '/^1[3-9]\\d{9}$/', message: '手机号码格式不正确' }],
  },
}

const registration = [
  field('input', 'name', '姓名', true),
  phone,
  field('radio', 'sex', '性别', true, options('女 男')),
  field('date', 'birthday', '出生日期', true),
  field('select', 'education', '最高学历', true, options('高中或中专 大专 本科 研究生')),
  field('cascader', 'site', '考点', true, {
    options: [
      city('长沙市', 1, ['雨花区鉴定站', '岳麓区鉴定站']),
      city('株洲市', 2, ['天元区鉴定站']),
    ],
  }),
  field('checkbox', 'subjects', '报考科目', true, options('理论 实操')),
  field('radio', 'resit', '是否补考', false, options('否 是')),
  field('date-range', 'days', '可参训日期', false),
  field('time-range', 'hours', '方便联系时段', false),
  field('time', 'arrival', '预计到达时间', false),
  field('uploadPicture', 'diploma', '学历证明', false),
  field('selfUpload', 'photos', '证件照片', false),
  field('textarea', 'remark', '备注', false, { maxlength: 200 }),
]

const mailing = [
  field('input', 'name', '收件人', true),
  phone,
  field('textarea', 'address', '收件地址', true, { isNull: 1 }),
]

const form = (fid: number, pname: string, fields: typeof registration) => ({
  mid: 600 + fid,
  cid: 1,
  pid: 11101,
  fid,
  pname,
  content: JSON.stringify({ fields }),
})

/** The forms that collection 1 asks `xiaoman` for. */
export const formsOf = (userId: number, id: unknown) =>
  userId === 1001 && id == 1
    ? [form(1, '消防设施操作员考试报名表', registration), form(2, '证书邮寄信息', mailing)]
    : []

/** What members sent last, by the id of its record. */
export const filledForms = new Map<number, { formJson: string; materialStatus: number }>()
