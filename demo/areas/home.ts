/*
 * Serves a school's banners for the chosen major, and answers the app's question whether a newer
 * version exists.
 */
import { Hono } from 'hono'
import { ok, refuse } from '../answers'
import { bannersOf } from '../data/banners'
import { studied } from '../data/studied'

const newest = 359

export default new Hono()
  .get('/api-pro/school/org/getBanner', (context) => {
    const { orgDeptId, specialtyId } = context.req.query()
    return ok(context, bannersOf(orgDeptId, studied(specialtyId)))
  })
  .get('/api-pro/school/org/app/appVersion/checkUpdate', (context) => {
    const { appid, versionCode } = context.req.query()
    // Without this check an empty versionCode would become 0 and count as outdated.
    if (!appid || !versionCode) return refuse(context, 400, '缺少参数 appid 或 versionCode')
    // Version 358 gets update true and 359 gets false. Text that is no number becomes NaN, which
    // also gives false.
    return ok(context, {
      update: Number(versionCode) < newest,
      versionCode: String(newest),
      pkgUrl: '',
      wgtUrl: 'https://learn.example/app/359.wgt',
      note: '1. 首页换上新的配色\n2. 每日一练可以补打卡\n3. 修复已知问题',
    })
  })
