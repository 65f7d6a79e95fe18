/*
 * Hands out the questions on the entry conditions and judges the completed form. The same
 * `conditions` serve both routes, which lets the second match the picked ids with the verdicts.
 */
import { Hono } from 'hono'
import { ok, parametersOf, refuse } from '../../answers'
import { conditions, notes } from '../../data/exam/qualification'
import { studied } from '../../data/studied'

interface Query {
  projectId?: number
  selects?: { conditionId: number; contentId: number }[]
}

/** A project has the id of its major. A major without subjects has no exam yet. */
const projectOf = (id: unknown) => (studied(id)?.subjects.length ? Number(id) : undefined)

export default new Hono()
  .get('/api-pro/exam/project/getProject', (context) => {
    const projectId = projectOf(context.req.query('specialtyId'))
    // The answers are taken out and rebuilt from id and name, so the form does not reveal which of
    // them pass.
    const asked = conditions.map(({ answers, ...condition }) => ({
      ...condition,
      contentList: answers.map(({ contentId, contentName }) => ({ contentId, contentName })),
    }))
    return ok(context, projectId ? { projectId, conditions: asked } : null)
  })
  .post('/api-pro/exam/project/applyQuery', async (context) => {
    const { projectId, selects = [] } = await parametersOf<Query>(context)
    if (!projectOf(projectId)) return refuse(context, 500, '考试项目不存在')
    // Each condition adds a result if its picked content is among its own answers, and nothing
    // otherwise.
    const results = conditions.flatMap(({ conditionId, conditionName, answers }) => {
      const picked = selects.find((select) => select.conditionId === conditionId)?.contentId
      return answers
        .filter(({ contentId }) => contentId === picked)
        .map(({ contentName, pass }) => ({ conditionName, contentName, pass }))
    })
    // Fewer results than conditions therefore means that a pick is missing or unknown. Three valid
    // picks for four conditions are refused.
    if (results.length < conditions.length) return refuse(context, 500, '请完整填写报考条件')
    // A single failing answer makes pass 0; the results show which one it was.
    return ok(context, {
      pass: Number(results.every(({ pass }) => pass)),
      results,
      statement: '报考须年满18周岁且未达退休年龄，具有高中及以上学历，并从事相关工作满1年。',
      config: notes,
    })
  })
