import { renderSVG } from 'uqr'
import { forMember, ok, refuse } from '../../answers'
import { picture } from '../../data/pictures'
import { schoolWithId } from '../../data/schools'
import { shopArea } from '../../shopAnswers'

const codeOf = (text: string) => ({
  code: `data:image/svg+xml;base64,${btoa(renderSVG(text, { border: 2 }))}`,
})

export default shopArea({
  /** Scanned, it opens the page with the record and the sharer as its `scene`. */
  getQrcode: forMember((context) => {
    const { path, id, pid, orgDeptId = '' } = context.req.query()
    if (!path || !id || !pid) return refuse(context, 400, '缺少参数 path、id 或 pid')
    const query = new URLSearchParams({ scene: `id=${id}&pid=${pid}`, orgDeptId })
    return ok(context, codeOf(new URL(`/mobile/${path}?${query}`, context.req.url).href))
  }),

  qrcodeApi(context) {
    const text = context.req.query('text')
    return text ? ok(context, codeOf(text)) : refuse(context, 400, '缺少参数 text')
  },

  /** The picture and the texts with which a school's pages are passed on. */
  getShare(context) {
    const { name } = schoolWithId(context.req.header('orgid'))
    return ok(context, {
      img: picture('goods', { title: name }),
      title: name,
      synopsis: '名师直播、每日练习和考试提醒都在这里',
    })
  },
})
