import { Hono } from 'hono'
import { forMember, ok, refuse } from '../answers'

const files: File[] = []

/** Pictures and files that members have sent. They last as long as the school runs. */
export default new Hono()
  .post(
    '/api-shop/front/upload/image',
    forMember(async (context) => {
      const { multipart, model, pid } = await context.req.parseBody()
      if (!(multipart instanceof File) || !multipart.type.startsWith('image/'))
        return refuse(context, 500, '请选择图片')
      if (!model || pid === undefined) return refuse(context, 400, '缺少参数 model 或 pid')
      const place = files.push(multipart) - 1
      return ok(context, { url: `/demo/uploads/${place}`, fileName: multipart.name })
    }),
  )
  .post('/api-pro/common/uploadIcon', async (context) => {
    const { file, userId } = await context.req.parseBody()
    if (!(file instanceof File)) return refuse(context, 500, '请选择文件')
    if (userId === undefined) return refuse(context, 400, '缺少参数 userId')
    return ok(
      context,
      `/demo/uploads/${files.push(file) - 1}/${file.name.replace(/[^\p{L}\p{N}.-]/gu, '_')}`,
    )
  })
  .get('/demo/uploads/:place/:name?', async (context) => {
    const file = files[Number(context.req.param('place'))]
    if (!file) return context.notFound()
    // An uploaded file must never open as a page on the app's own address.
    const headers = { 'content-type': file.type, 'content-disposition': 'attachment' }
    return context.body(await file.arrayBuffer(), 200, headers)
  })
