import { renderSVG } from 'uqr'
import { forMember, ok, refuse } from '../../answers'
import { picture } from '../../data/pictures'
import { schoolWithId } from '../../data/schools'
import { shopArea } from '../../shopAnswers'

const codeOf = (text: string) => ({
  code: `data:image/svg+xml;base64,${btoa(renderSVG(text, { border: 2 }))}`,
})

export default shopArea({
  /** The code opens a page, and names the record and the sharer in its `scene`. */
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

  /** The picture and texts that appear when someone shares a page of the school. */
  getShare(context) {
    const { name } = schoolWithId(context.req.header('orgid'))
    return ok(context, {
      img: picture('goods', { title: name }),
      title: name,
      synopsis: '名师直播、每日练习和考试提醒都在这里',
    })
  },
})
