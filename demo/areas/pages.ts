/*
 * Connects each address to the function that draws its page. The chat and activity pages depend on
 * the school in the query, while the other three are the same for everybody.
 */
import { Hono } from 'hono'
import { themeColors } from '../../src/store/themeColors'
import { schoolWithId } from '../data/schools'
import { studied } from '../data/studied'
import { activityPage } from '../pages/activity'
import { chatPage } from '../pages/chat'
import { guidePage } from '../pages/guide'
import { storePage } from '../pages/store'

/** Web pages outside the app that the school links to. */
export default new Hono()
  .get('/demo/pages/chat', (context) =>
    context.html(chatPage(schoolWithId(context.req.query('orgDeptId')))),
  )
  .get('/demo/pages/activity', (context) => {
    const { orgDeptId, majorId } = context.req.query()
    const { themeColor } = schoolWithId(orgDeptId)
    // An unknown major falls back to 11, so major 11 has to exist, and each school's themeColor
    // must be a key of `themeColors`.
    return context.html(activityPage(studied(majorId) ?? studied(11)!, themeColors[themeColor]!))
  })
  .get('/demo/pages/guide', (context) => context.html(guidePage()))
  .get('/demo/pages/package', (context) => context.html(storePage('安装包')))
  .get('/demo/pages/store', (context) => context.html(storePage('应用商店')))
