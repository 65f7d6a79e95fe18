/** Ids are numbers from the services and texts from addresses. Compare them with `==`. */
export type Id = string | number

export interface SubjectItem {
  label: string
  value: Id
  /** For a self-study subject, together with the edition that the learner's region examines. */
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

/** "zk" is the self-study exam. The children of "gx" are years. */
export interface MajorCategory {
  code: string
  label: string
  value: Id
  children: MajorItem[]
  open?: boolean
}

/** A member's self-study major, with its subjects once they have loaded. */
export interface ZkMajor {
  specialtyId?: Id
  majorId?: Id
  majorName?: string
  /** Ids from the country down to the specialty, separated by commas. */
  ancestors?: string
  /** The region in which the specialty was picked. */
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
  /** The same, in the school service's spelling. */
  nickName?: string
  avatar?: string
  phonenumber?: string
  phone?: string
  isBind?: boolean
  /** A link has signed the member in, and their record has not loaded yet. */
  isIdOnly?: boolean
  orgDeptId?: Id
  majorId?: Id | null
  majorObject?: ZkMajor | null
  /** The legal name. */
  name?: string
  /** Agreements show it as the member's account. */
  realName?: string
  userName?: string
  vip?: boolean | number
  level?: number
  /** Whether the member follows the school's official account. */
  subscribe?: boolean | number
  /** Number of unread notices. */
  messageNum?: Id
  /**
   * This and the sums below are in many answers, any of which may be late. Store them with `takeSums`
   * and `momentOfAsking`.
   */
  nowMoney?: Id
  /** Bought in Apple's store. */
  studyCoin?: Id
  integral?: Id
  brokeragePrice?: Id
  /** Whether the school allows recharging the balance. */
  rechargeSwitch?: boolean
  /** The level's name and badge, and the experience that it depends on. */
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
  /** Ids of its official account, its mini program and its app. */
  wechat_appid?: string
  wx_routine_appid?: string
  wechat_app_appid?: string
  /** Its own web address, without the protocol. */
  school_domain_name?: string
  /** The watermark of its videos. */
  school_video_log?: string
  /** 0 means that it takes no online payment. */
  isPay?: Id
  /** 0 means that former prices are shown. */
  isShowPrimaryPrice?: Id
  /** Trial lessons: 1 needs a sign-in first, 2 means that there are none. */
  auditionType?: Id
  /** "true" means that points may pay for a part of a shop order. */
  integral_money_switch?: string
  /** How many mobile devices one account may use. */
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

/** A chapter whose video is waiting to be downloaded, being downloaded or saved. */
export interface DownloadItem {
  chapterId: Id
  chapterName: string
  videoId?: string | null
  ccVideoId?: string | null
  /**
   * The course from which it was requested. For a chapter inside a package, this is the package.
   */
  courseId: Id
  /** The course that the chapter belongs to. */
  selectCourseId: Id
  /** The member who requested it. */
  memberId?: Id | null

  /** This and all below belongs to the queue: 0 waiting, 1 downloading, 2 done, -1 failed. */
  downloadStatus?: 0 | 1 | 2 | -1
  /** In percent. */
  progress?: number
  curMBytes?: string | 0
  totalMBytes?: string | 0
  downloadSpeed?: string
  videoSizeBytes?: number
  /** Path of the saved file. */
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
