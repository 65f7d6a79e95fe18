/*
 * Lists the provinces, each name serving as both label and value, and finds the province at a
 * position.
 */
import { Hono } from 'hono'
import { ok, refuse } from '../answers'
import { provinceAt, provinceNames } from '../data/provinces'

export default new Hono()
  .get('/api-pro/common/selectDictDataByType', (context) => {
    const dictType = context.req.query('dictType')
    if (dictType !== 'sys_province_type') return refuse(context, 500, `没有字典 ${dictType}`)
    return ok(
      context,
      provinceNames.map((name) => ({ dictLabel: name, dictValue: name })),
    )
  })
  .get('/api-pro/common/getAddressInfoByLngAndLat', (context) => {
    const { latitude, longitude } = context.req.query()
    // Query values are texts, so a coordinate of '0' passes this check.
    if (!latitude || !longitude) return refuse(context, 400, '缺少参数 latitude 或 longitude')
    return ok(context, { province: provinceAt(Number(latitude), Number(longitude)) })
  })
