/** Ids come as numbers from the services and as texts from addresses: compare them with `==`. */
export type Id = string | number

export interface SubjectItem {
  label: string
  value: Id
  /** Of a self-study subject, with the edition that the learner's region examines. */
  subjectId?: Id
  subjectVersionId?: Id
}

/** A major, or a year of a category whose courses run by the year. */
export interface MajorItem {
  label: string
  value: Id
  children: SubjectItem[]
  open?: boolean
}

/** "zk" is the self-study exam, the children of "gx" are years. */
export interface MajorCategory {
  code: string
  label: string
  value: Id
  children: MajorItem[]
  open?: boolean
}

/** A self-study major of a member, with its subjects once they have arrived. */
export interface ZkMajor {
  specialtyId?: Id
  majorId?: Id
  majorName?: string
  /** Ids from the country down to the specialty, separated by commas. */
  ancestors?: string
  /** Region in which the specialty was picked. */
  adress?: Id
  value?: Id
  label?: string
  children?: SubjectItem[]
}

export interface FavorMajor extends ZkMajor {
  majorId: Id
  majorName: string
  value: Id
  label: string
}

export interface UserInfo {
  userId?: Id
  uid?: Id
  nickname?: string
  /** The same, as the school service spells it. */
  nickName?: string
  avatar?: string
  phonenumber?: string
  phone?: string
  isBind?: boolean
  /** A link has signed the member in, and the record has not come yet. */
  isIdOnly?: boolean
  orgDeptId?: Id
  majorId?: Id | null
  majorObject?: ZkMajor | null
  /** The legal name. */
  name?: string
  /** What agreements show as the member's account. */
  realName?: string
  userName?: string
  vip?: boolean | number
  level?: number
  /** Follows the school's official account. */
  subscribe?: boolean | number
  /** Notices that have not been read. */
  messageNum?: Id
  nowMoney?: Id
  integral?: Id
  brokeragePrice?: Id
  /** The school lets the balance be recharged. */
  rechargeSwitch?: boolean
  /** The level's name and badge, and the experience that it goes by. */
  vipName?: string
  vipIcon?: string
  experience?: Id
}

/** The organisation's configuration. */
export interface OrgInfo {
  orgDeptId?: Id
  deptName?: string
  school_name?: string
  school_color_logo?: string
  school_white_logo?: string
  schoolShareDesc?: string
  school_app_start_images?: string
  customer_service_qrcode?: string
  customer_service_wechat?: string
  customer_service_phone?: string
  customer_service_link?: string
  companyName?: string
  remark?: string
  /** Of its official account, its mini program and its app. */
  wechat_appid?: string
  wx_routine_appid?: string
  wechat_app_appid?: string
  /** Its own address on the web, without the protocol. */
  school_domain_name?: string
  /** The picture that marks its videos. */
  school_video_log?: string
  /** 0: it takes no online payment. */
  isPay?: Id
  /** 0: former prices are shown. */
  isShowPrimaryPrice?: Id
  /** Trial lessons: 1 asks for a sign-in first, 2 offers none. */
  auditionType?: Id
  /** "true": points may pay a part of a shop order. */
  integral_money_switch?: string
  /** Mobile devices that one account may use. */
  loginNum?: Id
  isOrgShow?: string
  version?: string
  ccLeaderAppId?: string
  ccOrgAppId?: string
  quoteId?: string
}

export interface Region {
  label: string
  /** Null while only the name is known. */
  value: Id | null
}

/** A chapter whose video is asked for, is being downloaded or is saved. */
export interface DownloadItem {
  chapterId: Id
  chapterName: string
  videoId?: string | null
  ccVideoId?: string | null
  /** The course under which it was asked for: inside a package, the package. */
  courseId: Id
  /** The course whose chapter it is. */
  selectCourseId: Id
  /** Who asked for it. */
  memberId?: Id | null

  /** From here on the queue's: 0 waiting, 1 downloading, 2 done, -1 failed. */
  downloadStatus?: 0 | 1 | 2 | -1
  /** In percent. */
  progress?: number
  curMBytes?: string | 0
  totalMBytes?: string | 0
  downloadSpeed?: string
  videoSizeBytes?: number
  /** Of the saved file. */
  videoPath?: string
}

export interface CCPlay {
  ccLeaderAppId: string
  ccLeaderSecret: string | null
  ccOrgAppId: string
  ccOrgSecret: string | null
}

export interface Share {
  title: string
  imageUrl: string
  path: string
  orgDeptId: Id
  synopsis?: string
}

export interface RecordInfo {
  icon?: string
  courseId?: Id
  courseName?: string
  mealId?: Id
  goodsId?: Id
  playTime?: number
  learnProcess?: number
}

declare module '@/platform/events' {
  interface AppEvents {
    selectArea: Region
    startDownload: DownloadItem
  }
}
