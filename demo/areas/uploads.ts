import { Hono } from 'hono'
import { forMember, ok, refuse } from '../answers'

const pictures: File[] = []

/** Pictures that members send in, for as long as the school runs. */
export default new Hono()
  .post(
    '/api-shop/front/upload/image',
    forMember(async (context) => {
      const { multipart, model, pid } = await context.req.parseBody()
      if (!(multipart instanceof File) || !multipart.type.startsWith('image/'))
        return refuse(context, 500, '请选择图片')
      if (!model || pid === undefined) return refuse(context, 400, '缺少参数 model 或 pid')
      const place = pictures.push(multipart) - 1
      return ok(context, { url: `/demo/uploads/${place}`, fileName: multipart.name })
    }),
  )
  .post('/api-pro/common/uploadIcon', async (context) => {
    const { file, userId } = await context.req.parseBody()
    if (!(file instanceof File) || !file.type.startsWith('image/'))
      return refuse(context, 500, '请选择图片')
    if (userId === undefined) return refuse(context, 400, '缺少参数 userId')
    return ok(context, `/demo/uploads/${pictures.push(file) - 1}`)
  })
  .get('/demo/uploads/:place', async (context) => {
    const picture = pictures[Number(context.req.param('place'))]
    if (!picture) return context.notFound()
    return context.body(await picture.arrayBuffer(), 200, { 'content-type': picture.type })
  })
