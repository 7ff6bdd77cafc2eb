import { Hono } from 'hono';
import { editionSettings } from '../tools/edition/edition.ts';
import { grid_icons, header_icons } from './content/icons.ts';
import { type Env, refuse, type World } from './world.ts';

const brand = editionSettings();

type Json = Record<string, unknown>;

const isObject = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function merge(base: Json, over: Json): Json {
  const merged = { ...base };
  for (const [key, value] of Object.entries(over))
    merged[key] = isObject(value) && isObject(merged[key]) ? merge(merged[key], value) : value;
  return merged;
}

/** The brand's record: its server, its versions in the stores, its wishes for each feature. */
const record = (world: World): Json => ({
  id: 7,
  code: 'norvik',
  api_url: `/stand_in/${world.name}/api/`,
  api_client_id: brand.clientId,
  api_client_secret: brand.secretKey,
  android_version: brand.version,
  android_store_link: `market://details?id=${brand.storeId}`,
  ios_version: brand.version,
  ios_store_link: 'https://norvik.example/app',
  invite_link: 'https://norvik.example/moi-ban',
  data: {
    enable_xversion: true,
    apis: [],
    loyalty: {
      base: {
        enable_login: ['google', 'facebook', 'apple'],
        enable_otp: true,
        enable_setting: true,
        rating_type: 'product',
        enable_moor: true,
        enable_game_profile: ['phone_number'],
        allow_network: true,
        header_icons,
        grid_icons,
      },
      reward: { blog_image_fit: 2, accumulate_type: 'scan_qr' },
      blog: { enable_button_interest: true },
      location: { filter_location: true, location_image_fit: 2 },
      announcement: {},
      product: {},
      spa: {},
      topup: {},
    },
  },
});

/** Turns a brand code or an app's store id into the brand's record. */
export const registry = new Hono<Env>()
  .use(async (c, next) =>
    c.req.header('X-Api-Secret') === brand.registrySecret ? next() : refuse(c, 401, 'Ứng dụng chưa được cấp quyền'),
  )
  .get('/mobile-applications/info', (c) => {
    const { world } = c.var;
    const code = c.req.query('code') ?? '';
    if (code === 'norvik' || code === 'kestringallery') return c.json(merge(record(world), world.brand));
    if (!/^kestrin-\w+$/.test(code)) return refuse(c, 404, 'Không tìm thấy thương hiệu');
    // The sample brands of a demo gallery each have a server of their own.
    return c.json({ ...record(world), code, api_url: `/stand_in/${world.name}-${code}/api/` });
  })
  .get('/mobile-applications/:sku/version', (c) => c.json(merge(record(c.var.world), c.var.world.brand)));
