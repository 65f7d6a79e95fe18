/*
 * Turns one school record into the flat settings object that the app reads. orgConfigOf is the way
 * in: it has fullConfigOf derive every field from the school, then blanks nearly all of them for
 * one special school. No result is kept here, so each call builds a fresh object.
 */
import { encryptAes } from '../../src/util/cipher'
import { themeColors } from '../../src/store/themeColors'
import { picture } from './pictures'
import {
  noSchool,
  schoolInReview,
  schoolOfFewWords,
  schoolWithMembersAuditions,
  schoolWithoutAuditions,
  schoolWithoutPayment,
  type School,
} from './schools'
import { hasPointsAndPickup } from './shop/payments'

/**
 * A slide's position gives its page number, so reordering these also renumbers the drawings.
 */
const guideSlides = [
  {
    title: '名师直播课',
    text: '考点讲得明白，回放随时能看',
    pictures: 'woman-teacher laptop headphone books',
  },
  {
    title: '每天五道题',
    text: '碎片时间也能稳步提分',
    pictures: 'memo pencil hundred-points bullseye',
  },
  {
    title: '一次通过考试',
    text: '从报名到领证，全程有人提醒',
    pictures: 'trophy spiral-calendar graduation-cap alarm-clock',
  },
]

/** The key is the one in the app's build settings. */
const enciphered = (text: string) => encryptAes(text, '8052730619402857')

/**
 * Derived from the builder, so a field added there also becomes a nullable field of the result.
 */
type Config = ReturnType<typeof fullConfigOf>

/** Everything that a school can set for the app. */
export function orgConfigOf(school: School): { [Field in keyof Config]: Config[Field] | null } {
  // Built even for the school of few words, because its keys say which fields to send as null. For
  // 713, orgDeptId and deptName keep their values, and the others are present but null.
  const config = fullConfigOf(school)
  if (school.id !== schoolOfFewWords) return config
  const { orgDeptId, deptName } = config
  const empty = Object.fromEntries(Object.keys(config).map((field) => [field, null]))
  return { ...(empty as Record<keyof Config, null>), orgDeptId, deptName }
}

/**
 * A branch reports its parent in orgDeptId but keeps its own id elsewhere: 706 gives orgDeptId 705
 * and the contact xuexi-706. The start images form one comma-separated string, which stays
 * splittable because picture() encodes commas inside values.
 */
const fullConfigOf = ({ id, name, company, themeColor, parent }: School) => ({
  orgDeptId: parent ?? id,
  deptName: company,
  companyName: company,
  school_name: name,
  schoolShareDesc: `${name}：每天学一点，考证不慌张`,
  school_color_logo: picture('logo', { name, colour: themeColors[themeColor]! }),
  school_white_logo: picture('logo', { name, colour: themeColors[themeColor]!, white: 1 }),
  school_video_log: '',
  school_domain_name: 'learn.example',
  school_app_start_images: guideSlides
    .map((slide, index) => picture('guide', { ...slide, page: index + 1 }))
    .join(),
  customer_service_qrcode: picture('qr', { text: `https://learn.example/service/${id}` }),
  customer_service_wechat: `xuexi-${id}`,
  customer_service_phone: '400-000-0697',
  customer_service_link: `/demo/pages/chat?orgDeptId=${id}`,
  wechat_app_appid: 'demo-wechat',
  wx_routine_appid: '',
  wechat_appid: id === 697 ? 'demo-official-account' : '',
  loginNum: 3,
  remark: `${name}专注职业资格考试培训，提供直播与录播课程、在线题库和全程督学服务，陪伴每一位学员从报名走到领证。`,
  isOrgShow: id === schoolInReview ? '0' : '1',
  version: id === schoolInReview ? '359' : '',
  isPay: id === schoolWithoutPayment ? '0' : '1',
  auditionType: { [schoolWithMembersAuditions]: 1, [schoolWithoutAuditions]: 2 }[id] ?? 0,
  integral_money_switch: String(hasPointsAndPickup(id)),
  // The app shows the list price beside the price only if this is 0.
  isShowPrimaryPrice: id === noSchool ? 1 : 0,
  ccLeaderAppId: enciphered('demo-leader'),
  ccOrgAppId: enciphered(`demo-${id}`),
  quoteId: enciphered(JSON.stringify(['demo-leader-secret', 'demo-org-secret'])),
})
