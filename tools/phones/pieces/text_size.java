    /** By itself the web view would enlarge the letters alone, and not what has to hold them. */
    @Override
    protected void load() {
        super.load();
        float textSize = Math.min(getResources().getConfiguration().fontScale, 2);
        WebSettings settings = getBridge().getWebView().getSettings();
        settings.setTextZoom(100);
        settings.setDefaultFontSize(Math.round(16 * textSize));
    }
