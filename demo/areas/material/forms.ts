/*
 * Lists the forms of a member's material and stores what the member fills in. Saved answers stay
 * in `filledForms`, apart from the forms themselves, and the list lays them over each form when it
 * is read.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { filledForms, formsOf } from '../../data/material/forms'

/**
 * Here `id` is compared with a form's `mid` and `formId` with its `fid`, while `dataId` is what
 * `formsOf` looks up.
 */
interface Saved {
  id: number
  dataId: number
  formId: number
  formJson?: string
  materialStatus: number
}

export default new Hono()
  .basePath('/api-pro/school/member/material')
  .get(
    '/:id',
    forMember((context, { userId }) => {
      const forms = formsOf(userId, context.req.param('id'))
      return ok(
        context,
        forms.map((form) => ({ ...form, ...filledForms.get(form.mid) })),
      )
    }),
  )
  .post(
    '/save',
    forMember(async (context, { userId }) => {
      const { id, dataId, formId, formJson, materialStatus } = await parametersOf<Saved>(context)
      // Both ids must belong to the same form of this member, so nobody can save into another
      // member's form.
      if (!formsOf(userId, dataId).some(({ mid, fid }) => mid === id && fid === formId))
        return refuse(context, 500, '表单不存在')
      if (!formJson) return refuse(context, 400, '缺少参数 formJson')
      // Saving again replaces the earlier answers.
      filledForms.set(id, { formJson, materialStatus })
      return ok(context)
    }),
  )
